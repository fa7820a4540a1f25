namespace Vornhollow.Game;

/// <summary>
/// Leads the player to the nearest creature of the species he has chosen. It costs a second of tracking time for every second in which
/// there is one to lead to. The wallet owns it and lets it tick.
/// </summary>
public partial class CreatureTrackingController
{
    /// <summary>A frame that hangs costs no more than this.</summary>
    private const float LongestTick = .5f;

    private readonly GameController game;
    private readonly WalletController wallet;
    private bool wasGuiding;
    private (bool IsUnderworld, GameController.LoadMode Mode)? lastMap;

    public CreatureTrackingController(GameController game, WalletController wallet, CreatureTrackingSession? session)
    {
        this.game = game;
        this.wallet = wallet;
        Session = session ?? new() { enemyId = (int)EnemyId.None };
        Session.enabled &=
            Species != null && Balance > 0 && Session.appearanceId is >= SeasonalCollections.Normal and <= SeasonalCollections.Christmas;
        Suspend();
    }

    public static bool SupportsMapMode => !MapController.IsInSettlement;

    public CreatureTrackingSession Session { get; }
    public CreatureTrackingState State { get; private set; }
    public bool Enabled => Session.enabled;
    public bool Guiding => State == CreatureTrackingState.Tracking;
    public int Balance => wallet.GetBalance(Currency.TrackingTimeId);
    public EnemyConfig? Species => game.enemyController.GetEnemyConfig((EnemyId)Session.enemyId);

    /// <summary>The species does not live in the world that the map shows.</summary>
    public bool OtherWorld =>
        Target == null && Species is { } species && species.theme == MapTheme.Underworld != game.mapController.darkTheme;

    /// <summary>How much of the session's time is left, from 1 to 0.</summary>
    public float Progress
    {
        get
        {
            if (!Enabled)
                return Balance > 0 ? 1 : 0;
            double left = Balance - Math.Max(0, Session.usefulSeconds - Session.chargedSeconds),
                whole = Math.Max(Math.Max(1, Session.startingBalance), (double)Balance + Session.chargedSeconds);
            return (float)Math.Clamp(left / whole, 0, 1);
        }
    }

    /// <summary>Other screens over the map do not stop the clock.</summary>
    private bool IsPlayerBusy =>
        game.battleNode.Active
        || game.adController.IsRewardedVideoShowing
        || game.navigationController.Find<RewardsVC>() is { IsBattleReward: true };

    /// <summary>Declines while a session runs, without time, and for what cannot be met now.</summary>
    public bool Start(EnemyId enemyId, int appearanceId)
    {
        if (
            Enabled
            || Balance <= 0
            || game.enemyController.GetEnemyConfig(enemyId) == null
            || !SeasonalCollections.CanTrackAppearance(appearanceId, game)
        )
            return false;

        Session.Start((int)enemyId, Balance, appearanceId);
        Rest();
        game.Save(async: false);
        return true;
    }

    public void Stop()
    {
        if (!Enabled)
            return;
        Spend(Session.Stop(Balance));
        Rest();
        game.Save(async: false);
    }

    /// <param name="foreground">The window has the focus and is not minimised.</param>
    public void Tick(float deltaTime, bool foreground)
    {
        if (Enabled && Balance <= 0)
            Stop();
        if (!Enabled)
        {
            Rest();
            return;
        }

        var map = (game.mapController.darkTheme, GameController.loadMode);
        if (lastMap != map)
            InvalidateTarget();
        lastMap = map;
        if (!SupportsMapMode || !MapReady())
        {
            Rest();
            return;
        }

        if (Target != null && !Valid(Target, targetTile, Species))
            InvalidateTarget();
        if (!foreground || IsPlayerBusy)
        {
            Suspend();
            return;
        }

        float seconds = float.IsFinite(deltaTime) ? Math.Max(0, deltaTime) : 0;
        SearchWhenDue(seconds);
        if (Target != null)
            Guide(Math.Min(seconds, LongestTick));
        else
        {
            State = OtherWorld ? CreatureTrackingState.OtherWorld : CreatureTrackingState.Searching;
            wasGuiding = false;
        }
        if (!Enabled)
            Rest();
    }

    /// <summary>Stops the clock. The target stays, but is searched anew as soon as it goes on.</summary>
    public void Suspend()
    {
        wasGuiding = false;
        searchDelay = 0;
        State = Enabled ? CreatureTrackingState.Paused : CreatureTrackingState.Stopped;
    }

    /// <summary>Parks the session before the scene starts anew.</summary>
    public void Flush()
    {
        Suspend();
        if (Enabled)
            game.Save(async: false);
    }

    private void Rest()
    {
        InvalidateTarget();
        Suspend();
    }

    private void Guide(float seconds)
    {
        State = CreatureTrackingState.Tracking;
        if (!Session.foundCreature)
        {
            Session.foundCreature = true;
            game.Save(async: false);
        }

        // The time before the first tick of guiding was spent on something else.
        if (wasGuiding && Session.Advance(seconds, Balance) is > 0 and int charge)
        {
            Spend(charge);
            game.Save(async: true);
        }
        wasGuiding = Enabled;
    }

    private void Spend(int seconds)
    {
        if (seconds > 0)
            wallet.Subtract(Currency.TrackingTimeId, seconds, AnalyticsCurrencyReason.creature_tracking);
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
