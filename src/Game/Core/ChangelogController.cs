namespace Vornhollow.Game;

/// <summary>Remembers up to which version the player knows what is new.</summary>
public class ChangelogController : Controller
{
    public bool disableAutoChangeLog;
    public string lastSeenChangelog = "";

    public void LoadSaveGame(ChangelogControllerSaveData? data)
    {
        if (data != null)
            (disableAutoChangeLog, lastSeenChangelog) = (data.disableAutoChangeLog, data.lastSeenChangelog ?? "");
    }

    public ChangelogControllerSaveData GetSaveData() =>
        new() { disableAutoChangeLog = disableAutoChangeLog, lastSeenChangelog = lastSeenChangelog };

    public void MarkCurrentAppVersionAsSeen()
    {
        lastSeenChangelog = StringUtil.AppVersion;
        gameController.Save(async: true);
    }
}
