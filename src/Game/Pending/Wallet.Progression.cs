namespace Vornhollow.Game;

public partial class Currency
{
    public const int CoinsId = 0, DiamondsId = 1, EnergyId = 2, TrainingPointsId = 5, CompanionEssenceId = 6, TrackingTimeId = 7;
    public SafeInt balance;
    public int maxBalance;
}

public partial class WalletController
{
    public Currency? GetCurrency(int id) => null;
    public void Add(int id, int amount) { }
}
