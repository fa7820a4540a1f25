namespace Vornhollow.Game;

/// <summary>One balance of the wallet, or the row of currencies.json that it is made from.</summary>
public class Currency : ICheckedRow
{
    public const int CoinsId = 0,
        DiamondsId = 1,
        EnergyId = 2,
        ManaId = 3,
        MovementId = 4,
        TrainingPointsId = 5,
        CompanionEssenceId = 6,
        TrackingTimeId = 7;

    public enum UsingMode
    {
        NotUsing,
        Paused,
        Using,
    }

    public int id,
        initialValue;
    public string icon = "";
    public int maxBalance; // regeneration stops here; rewards may go beyond
    public bool dynamicMaxBalance;
    public int regenDuration,
        regenAmount;

    public GameController gameController = null!;
    public SafeInt balance;
    public long regenStartTime; // 0 until the server has told the time
    public UsingMode usingMode;
    public long usageStartTime; // use is paid up to here

    public Currency() { }

    public Currency(Currency template, GameController gameController)
    {
        id = template.id;
        initialValue = template.initialValue;
        icon = template.icon;
        maxBalance = template.maxBalance;
        dynamicMaxBalance = template.dynamicMaxBalance;
        regenDuration = template.regenDuration;
        regenAmount = template.regenAmount;
        this.gameController = gameController;
        balance = new SafeInt(initialValue);
        RestartRegen();
    }

    public string GetName() =>
        id switch
        {
            CoinsId => Texts.Get("General/Coins"),
            DiamondsId => Texts.Get("General/Gems"),
            EnergyId => Texts.Get("General/Health"),
            ManaId => Texts.Get("General/Mana"),
            MovementId => Texts.Get("General/Movement"),
            TrainingPointsId => Texts.Get("Companions/TrainingPoints"),
            CompanionEssenceId => Texts.Get("Companions/Essence"),
            TrackingTimeId => Texts.Get("CreatureTracking/Currency"),
            _ => "",
        };

    public void SetUsage(UsingMode mode) =>
        (usingMode, usageStartTime) = (mode, mode == UsingMode.Using ? TimeUtil.GetServerUnixTime(gameController) : 0);

    public void RestartRegen() => regenStartTime = TimeUtil.HasServerTime(gameController) ? TimeUtil.GetServerUnixTime(gameController) : 0;

    public void Check(RowErrors errors)
    {
        if (id is < CoinsId or > TrackingTimeId)
            errors.Add($"there is no currency {id}");
        if (regenDuration < 0 || regenDuration > 0 && regenAmount < 1)
            errors.Add($"currency {id} regains {regenAmount} in {regenDuration} seconds; both must be 1 or more");
    }
}
