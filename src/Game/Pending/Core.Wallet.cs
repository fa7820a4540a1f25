namespace Vornhollow.Game;

public enum AnalyticsCurrencyReason { other }

public partial class AnalyticsController
{
    public void TrackCurrencyEarned(int id, int amount) { }
    public void TrackCurrencySpend(int id, int amount, AnalyticsCurrencyReason reason) { }
}

public partial class GameController
{
    public enum LoadMode { Default, Portal, GuildPortal, Settlement, EnemySettlement, RegionTower }
    public static LoadMode loadMode = LoadMode.Default;
}

public class CreatureTrackingSession { public CreatureTrackingSession Copy() => new(); }

public class CreatureTrackingController
{
    public CreatureTrackingController(GameController game, WalletController wallet, CreatureTrackingSession? session) => Session = session ?? new();
    public CreatureTrackingSession Session { get; }
    public void Tick(float deltaTime, bool foreground) { }
    public void Suspend() { }
}
