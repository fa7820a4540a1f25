namespace Vornhollow.Game;

/// <summary>The player's settings between sessions.</summary>
public class SettingsControllerSaveData
{
    public bool sfxEnabled,
        musicEnabled,
        notEnabled,
        notPermissionAsked,
        poiTargetIconsDisabled,
        showRemovedChatMessage;
    public bool fps30Enabled,
        fps60Enabled,
        aaDisabled,
        shadowsDisabled,
        sensorsLowMode;
}
