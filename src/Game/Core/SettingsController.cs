using System.Globalization;

namespace Vornhollow.Game;

/// <summary>What the player has set: sound, quality, privacy.</summary>
public partial class SettingsController : Controller
{
    private const string LimitDataKey = "limitDataTracking",
        LimitAdsKey = "limitAdsTracking",
        LanguageKey = "language";

    public bool sfxEnabled = true,
        musicEnabled = true,
        notificationsEnabled = true;
    public bool notificationsPermissionAsked,
        poiTargetIconsDisabled,
        showRemovedChatMessage;
    public bool fps30Enabled,
        fps60Enabled,
        aaDisabled,
        shadowsDisabled,
        sensorsLowMode;

    /// <summary>Whether the player has been asked about his data on this machine.</summary>
    public bool HasPrivacyChoice => gameController.host.Store.GetText(LimitDataKey) != null;

    /// <summary>Meanwhile the hero stands still.</summary>
    public bool IsRestartingLocation { get; private set; }

    public void LoadSaveGame(SettingsControllerSaveData? data)
    {
        if (data != null)
        {
            sfxEnabled = data.sfxEnabled;
            musicEnabled = data.musicEnabled;
            notificationsEnabled = data.notEnabled;
            notificationsPermissionAsked = data.notPermissionAsked;
            poiTargetIconsDisabled = data.poiTargetIconsDisabled;
            showRemovedChatMessage = data.showRemovedChatMessage;
            fps30Enabled = data.fps30Enabled;
            fps60Enabled = data.fps60Enabled;
            aaDisabled = data.aaDisabled;
            shadowsDisabled = data.shadowsDisabled;
            sensorsLowMode = data.sensorsLowMode;
        }
        gameController.sfxController.SetBgLoop(musicEnabled);
        UpdateFpsMode();
        UpdateAAMode();
    }

    public SettingsControllerSaveData GetSaveData() =>
        new()
        {
            sfxEnabled = sfxEnabled,
            musicEnabled = musicEnabled,
            notEnabled = notificationsEnabled,
            notPermissionAsked = notificationsPermissionAsked,
            poiTargetIconsDisabled = poiTargetIconsDisabled,
            showRemovedChatMessage = showRemovedChatMessage,
            fps30Enabled = fps30Enabled,
            fps60Enabled = fps60Enabled,
            aaDisabled = aaDisabled,
            shadowsDisabled = shadowsDisabled,
            sensorsLowMode = sensorsLowMode,
        };

    /// <summary>The language the player chose; before that the computer's, if the game speaks it.</summary>
    public static Language GetLanguage(KeyValueStore store, CultureInfo computer)
    {
        // Hong Kong and Macau write as Taiwan does, Singapore as Beijing.
        string? chinese = computer.Parent.Name switch
        {
            "zh-Hant" => "zh-TW",
            "zh-Hans" => "zh-CN",
            _ => null,
        };
        string?[] wanted = [store.GetText(LanguageKey), computer.Name, computer.TwoLetterISOLanguageName, chinese];
        return wanted.SelectMany(code => Language.All.Where(language => language.Code == code)).FirstOrDefault() ?? Language.English;
    }

    public void ChooseLanguage(Language language)
    {
        Texts.Use(language);
        gameController.host.Store.Set(LanguageKey, language.Code);
        gameController.FlushStore();
    }

    public void UpdateFpsMode() =>
        gameController.host.TargetFrameRate =
            fps30Enabled ? 30
            : fps60Enabled ? 60
            : 300;

    public void UpdateAAMode() => gameController.host.Graphics?.Window.SmoothsEdges = !aaDisabled;

    /// <summary>In metres.</summary>
    public int GetGPSAccuracy() => sensorsLowMode ? 25 : 1;

    /// <summary>Starts the location service anew. That takes three seconds, after which a spinner that waits for it goes.</summary>
    public void UpdateSensorsMode()
    {
        Run(Restart(), nameof(UpdateSensorsMode));

        IEnumerator<Wait> Restart()
        {
            IsRestartingLocation = true;
            gameController.host.Location.Stop();
            yield return Wait.Seconds(2);
            gameController.host.Location.Start(GetGPSAccuracy());
            yield return Wait.Seconds(1);
            IsRestartingLocation = false;
            gameController.hudVC.simpleLoadingScreenVc.Hide(this);
        }
    }

    public void SavePrivacySettings(bool dataEnabled, bool adsEnabled)
    {
        gameController.host.Store.Set(LimitDataKey, dataEnabled ? 0 : 1);
        gameController.host.Store.Set(LimitAdsKey, adsEnabled ? 0 : 1);
        gameController.FlushStore();
    }

    /// <summary>Whoever was never asked has not agreed.</summary>
    public bool LimitDataTracking() => gameController.host.Store.GetNumber(LimitDataKey, otherwise: 1) != 0;

    public bool LimitAdsTracking() => gameController.host.Store.GetNumber(LimitAdsKey, otherwise: 1) != 0;
}
