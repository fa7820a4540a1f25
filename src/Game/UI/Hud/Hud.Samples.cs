namespace Vornhollow.Game;

// The HUD in the gallery.
public partial class Hud
{
    /// <summary>Every button that a mode can have, each with all its badges: more than a player will ever see at once.</summary>
    public void ShowEverything(GameController.LoadMode mode)
    {
        long inAnHour = TimeUtil.GetServerUnixTime(gameController) + TimeUtil.SecondsPerHour;
        var portal = new GuildPortal { name = "Old Harbor", expireTs = inAnHour };
        GameController.SetLoadTarget(mode, guildPortal: portal);
        gameController.inventoryController.Add(ItemId.GuildPortal, 1);
        gameController.questController.SetActiveTrackingQuest(new Quest { questConfigId = (int)QuestItemType.ClearCrypt });
        Veteran();

        Widget[] bars = [leftButtonsRoot, rightButtonsRoot, bottomBar, bottomBarSettlement, bottomBarEnemySettlement];
        HudButton[] leftAlone =
        [
            crossPromoButtonNode,
            shareSettlementButton,
            foldButton,
            .. IsInSettlement ? [huntChallengeButton, levelUpPromotionButton, startPromotionButton] : Array.Empty<HudButton>(),
        ];
        foreach (var button in bars.SelectMany(bar => bar.Children).OfType<HudButton>().Except(leftAlone))
        {
            var rules = button.Rules;
            if (button.Active && rules.EndTime != null)
                continue;
            button.Rules = rules with
            {
                IsOffered = null,
                HasNews = rules.HasNews == null ? null : () => true,
                Picture = button.Symbol == "" ? () => SpritePath.Icon("party-popper", "gold", "goldDark") : null,
                EndTime = rules.EndTime == null ? null : () => inAnHour,
                Marks = rules.Marks?.Select(mark => mark with { IsShown = () => true }).ToArray(),
            };
        }
        Refresh();
    }

    [Sample]
    private void NewPlayer() => Refresh();

    [Sample]
    private void TheStoryWaits()
    {
        gameController.questController.lastCompletedMainQuestId = 1;
        gameController.questController.StopTracking();
        gameController.progressController.AddExperience(60);
        Refresh();
    }

    [Sample]
    private void Everything() => ShowEverything(GameController.LoadMode.Default);

    [Sample]
    private void EverythingAtAPortal() => ShowEverything(GameController.LoadMode.GuildPortal);

    [Sample]
    private void EverythingAtHome() => ShowEverything(GameController.LoadMode.Settlement);

    [Sample]
    private void EverythingOnAVisit() => ShowEverything(GameController.LoadMode.EnemySettlement);

    [Sample]
    private void Veteran()
    {
        var (progress, wallet) = (gameController.progressController, gameController.walletController);
        progress.LoadSaveGame(new() { level = 127, experience = 84_500 });
        wallet.Add(Currency.CoinsId, 1_284_500);
        wallet.Subtract(Currency.EnergyId, 15, default);
        foreach (
            var id in new[]
            {
                ItemId.Torches,
                ItemId.SmallXpPotion,
                ItemId.LargeDamagePotion,
                ItemId.SmallAccuracyPotion,
                ItemId.SmallCompanionPotion,
            }
        )
            progress.ActivateSpecialActiveBonusItem(ItemCatalogue.Find(id)!);
        gameController.challengesController.TryPickNewChallenge();
        gameController.questController.lastCompletedMainQuestId = 250;
        Refresh();
    }
}
