namespace Vornhollow.Game;

public class GuildPortal { public double lat, lon; }
public class RegionTowerData { public string id = ""; public int level; }
public partial class RegionTowerController { public RegionTowerData? GetCachedRegionTower(string id) => null; }
public partial class ConfigController { public bool featureRegionTowersEnabled = true, featureWeatherEnabled = true; }
public partial class SettingsController { public bool shadowsDisabled; }

public partial class GameController
{
    public static Coordinates loadLocation;
    public bool cheatMode;
    public float compassHeading;
    public void RestartGame(bool destroySingletons, bool returnToDefaultMode) => Scene.Restart();
}
