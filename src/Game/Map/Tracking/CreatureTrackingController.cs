namespace Vornhollow.Game;

/// <summary>Holds the wallet's session of creature tracking. Nobody is guided yet, so a session stands still and costs nothing.</summary>
public class CreatureTrackingController
{
    private const int LastAppearance = 7;

    private readonly GameController game;

    public CreatureTrackingController(GameController game, WalletController wallet, CreatureTrackingSession? session)
    {
        this.game = game;
        Session = session ?? new() { enemyId = (int)EnemyId.None };
        Session.enabled &=
            Session is { enemyId: >= 0, appearanceId: >= 0 and <= LastAppearance }
            && wallet.GetBalance(Currency.TrackingTimeId) > 0
            && game.enemyController.GetEnemyConfig((EnemyId)Session.enemyId) != null;
        Suspend();
    }

    public CreatureTrackingSession Session { get; }
    public CreatureTrackingState State { get; private set; }
    public bool Enabled => Session.enabled;

    public void Tick(float deltaTime, bool foreground) => Suspend();

    public void Suspend() => State = Enabled ? CreatureTrackingState.Paused : CreatureTrackingState.Stopped;

    /// <summary>Parks the session before the scene starts anew.</summary>
    public void Flush()
    {
        Suspend();
        if (Enabled)
            game.Save(async: false);
    }
}

public enum CreatureTrackingState
{
    Stopped,
    Searching,
    Tracking,
    OtherWorld,
    Paused,
}
