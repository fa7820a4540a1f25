namespace Vornhollow.Game;

/// <summary>The hub: the one place where controllers and screens find each other. It starts the game, and starts it anew.</summary>
public partial class GameController(Host host) : Component
{
    public const string Platform = "desktop";

    private const int MinutesAwayForRestart = 5;

    public enum LoadMode
    {
        Default = 1,
        Portal,
        GuildPortal,
        Settlement,
        EnemySettlement,
        RegionTower,
    }

    // Where the next scene begins. All modes but the default begin at loadLocation instead of the player's own place.
    public static LoadMode loadMode = LoadMode.Default;
    public static Coordinates loadLocation;
    public static Building? loadBuilding;
    public static GuildPortal? loadGuildPortal;
    public static RegionTowerData? loadRegionTower;
    public static POI? loadPoi;

    public static ResetMaintainInfo? resetMaintainInfo;

    public readonly Host host = host;
    public Hud hudVC = null!;
    public Node mapNode = null!,
        battleNode = null!;

    public bool emailLinked,
        appleLinked,
        discordInviteShown;
    public string linkedEmail = "";
    public int unitSystemOverride; // 0 follows the computer, 1 metric, 2 imperial
    public float compassHeading; // degrees

    private DateTime? lastBackgroundDate;
    private bool isRestartDue;

    /// <summary>The hub of the scene that was composed last. Only for widgets, which are made without arguments.</summary>
    public static GameController Current { get; internal set; } = null!;

    /// <summary>Opens the way to the developer panel; it stays off for players.</summary>
    public bool cheatMode
    {
        get;
        set => field = value && host.IsDeveloper;
    }

    protected override void OnDestroy() => host.Canvas.Remove(hudVC);

    protected override void OnPause(bool isPaused)
    {
        var now = Scene.Clock.DeviceTime;
        // Only the minutes count, not the hours: 1:05 away restarts, 1:02 does not.
        isRestartDue |= !isPaused && now - lastBackgroundDate is { Minutes: >= MinutesAwayForRestart };
        RestartAfterAbsence();
        lastBackgroundDate = isPaused ? now : null;
    }

    /// <summary>
    /// A fight is not saved, so what was spent on it would be lost: it is fought to its end and paid first. So is a small game, a video
    /// that is being watched, and whatever else somebody waits for behind the spinner.
    /// </summary>
    private void RestartAfterAbsence()
    {
        if (
            !isRestartDue
            || battleNode.Active
            || hudVC.fadeTransition.transitioning
            || hudVC.simpleLoadingScreenVc.Active
            || navigationController.Find<MiniGameVC>() != null
            || navigationController.Find<RewardsVC>() != null
            || navigationController.Find<InventoryFullVC>() != null
        )
            return;
        isRestartDue = false;
        RestartGame();
    }

    /// <summary>Builds the scene anew before the next frame, after saving.</summary>
    public void RestartGame(bool returnToDefaultMode = false)
    {
        walletController.Tracking?.Flush();
        if (returnToDefaultMode)
            SetLoadTarget(LoadMode.Default);
        Scene.Restart();
    }

    /// <summary>Travels: the game starts anew at another place.</summary>
    public void RestartGame(
        LoadMode loadMode,
        Coordinates targetLocation = default,
        Building? building = null,
        GuildPortal? guildPortal = null,
        RegionTowerData? regionTower = null,
        POI? poi = null
    )
    {
        SetLoadTarget(loadMode, targetLocation, building, guildPortal, regionTower, poi);
        RestartGame();
    }

    public static void SetLoadTarget(
        LoadMode mode,
        Coordinates location = default,
        Building? building = null,
        GuildPortal? guildPortal = null,
        RegionTowerData? regionTower = null,
        POI? poi = null
    )
    {
        loadMode = mode;
        loadLocation = location;
        loadBuilding = building;
        loadGuildPortal = guildPortal;
        loadRegionTower = regionTower;
        loadPoi = poi;
    }
}

/// <summary>What a new game takes over from the one before: the gems of a deleted account, or the invented friends.</summary>
public class ResetMaintainInfo
{
    public int gems;
    public List<SpecialUser> specialUsers = [];
}
