using static Vornhollow.Game.AbilityType;

namespace Vornhollow.Game;

// What a boss fight adds: the round's clock, the party and its bonuses.
public partial class BattleControllerHud
{
    private const int UrgentSeconds = 3;

    private static readonly AbilityType[] PartyBonusAbilityTypes = [GroupAccuracy, GroupDamage, GroupDodge, GroupShield];

    public Button playersButton = null!;
    public Label playerButtonLabel = null!,
        waitingForOtherPlayersLabel = null!;
    public Widget waitingSign = null!,
        partySigns = null!;

    /// <summary>One for each of <see cref="PartyBonusAbilityTypes"/>.</summary>
    public List<PartyBonusButton> partyBonusButtons = [];

    private (int Seconds, int Pending) shownRound;

    public void UpdateBossBattleHud(BossBattleState round)
    {
        bool hasActed = round.currentBossFightPlayerRoundReady;
        int seconds = (int)round.currentBossFightRoundTimer,
            pending = hasActed || Health.balance.GetValue() <= 0 ? 0 : 1;
        foreach (var bot in round.botConfigs)
            pending += bot.IsFighting && !bot.HasActed ? 1 : 0;
        playerButtonLabel.Active = round.IsRunning;
        waitingSign.Active = hasActed && !round.currentBossFightBotsRoundReady;
        for (int i = 0; i < PartyBonusAbilityTypes.Length; i++)
            partyBonusButtons[i].Show(round.GetAvailablePartyBonusItem(PartyBonusAbilityTypes[i]));
        if (shownRound == (seconds, pending))
            return;

        bool isUrgent = seconds <= UrgentSeconds && !hasActed;
        if (isUrgent && seconds != shownRound.Seconds)
            playersButton.Play("pop");
        shownRound = (seconds, pending);
        string time = NumUtil.FormatRemainingTime(seconds);
        playerButtonLabel.Text = $"{(isUrgent ? $"<color=#FF8A7A>{time}</color>" : time)} <color=orange>({pending})</color>";
        waitingForOtherPlayersLabel.Text = $"{Texts.Get("Map/BossBattleLobbyWaiting")} ({time})";
    }

    /// <summary>Over the head of the bot who gives it.</summary>
    public void ShowPartySign(AbilityType abilityType, Vector3 head)
    {
        var sign = ScreenLoader.Load<PartySign>();
        partySigns.Add(sign);
        sign.Setup(abilityType, head);
        After(PartySign.Seconds, () => sign.Parent?.Remove(sign));
    }

    public void OnPlayersButtonPressed()
    {
        gameController.analyticsController.Track("BattlePlayersPressed");
        gameController.sfxController.PlayClick();
        if (Battle.bossBattleState is { } round)
            gameController.navigationController.Present<BattlePartyVC>(list => list.Setup(round));
    }

    private void SetUpParty(bool hasParty)
    {
        playersButton.Active = hasParty;
        playerButtonLabel.Active = waitingSign.Active = false;
        shownRound = (-1, -1);
        partySigns.Clear();
        foreach (var (index, button) in partyBonusButtons.Index())
            button.Setup(PartyBonusAbilityTypes[index]);
    }

    [Sample]
    private void WaitingInABossFight()
    {
        FirstTurn();
        ShowHint(AttackHint.None);
        ShowCondition(EnemyBufCondition.Weakness);
        SetUpParty(hasParty: true);
        var round = new BossBattleState(gameController, BossBattleBotConfigUtil.GenerateBotConfigs(gameController))
        {
            currentBossFightRoundStartDelay = 0,
            currentBossFightRoundTimer = 7.5f,
            currentBossFightPlayerRoundReady = true,
        };
        round.UsePartyBonusItem(GroupShield, 1);
        UpdateBossBattleHud(round);
    }
}
