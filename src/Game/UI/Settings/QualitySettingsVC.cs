namespace Vornhollow.Game;

/// <summary>Switches for slow or hot computers: each one that is on takes something away.</summary>
public class QualitySettingsVC : ViewController
{
    public Label fpsInfoLabel = null!,
        fpsTitle = null!,
        fpsSubTitle = null!,
        fps60Title = null!,
        fps60SubTitle = null!;
    public Toggle fpsToggle = null!,
        fps60Toggle = null!,
        aaToggle = null!,
        shadowsToggle = null!,
        decorationToggle = null!,
        lowDetailMapToggle = null!,
        sensorsToggle = null!;

    private const float SecondsPerReading = .5f;

    private float countedSeconds;
    private int countedFrames;

    private SettingsController Settings => gameController.settingsController;
    private MapController Map => gameController.mapController;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track("QualitySettingsOpened");
        fpsTitle.Text = Texts.Get("Settings/QualityFPSTitle", "30");
        fpsSubTitle.Text = Texts.Get("Settings/QualityFPSSubTitle", "30");
        fps60Title.Text = Texts.Get("Settings/QualityFPSTitle", "60");
        fps60SubTitle.Text = Texts.Get("Settings/QualityFPSSubTitle", "60");
        fpsInfoLabel.Text = Texts.Highlight("Settings/QualityFpsInfo", "…");
        RefreshToggles();
    }

    public override void OnCloseButtonPressed() => CloseWithClick("SettingsClosed");

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        countedFrames++;
        if ((countedSeconds += seconds) < SecondsPerReading)
            return;
        fpsInfoLabel.Text = Texts.Highlight("Settings/QualityFpsInfo", $"{MathF.Round(countedFrames / countedSeconds)}");
        countedFrames = 0;
        countedSeconds = 0;
    }

    private void OnFpsToggle(bool isOn) => Change("FPS", () => (Settings.fps30Enabled, Settings.fps60Enabled) = (isOn, false));

    private void OnFps60Toggle(bool isOn) => Change("FPS60", () => (Settings.fps30Enabled, Settings.fps60Enabled) = (false, isOn));

    private void OnAAToggle(bool isOn) => Change("AA", () => Settings.aaDisabled = isOn);

    private void OnShadowsToggle(bool isOn) => Change("Shadow", () => Settings.shadowsDisabled = isOn);

    private void OnDecorationToggle(bool isOn)
    {
        Change("Decoration", () => Map.lowMapGraphics = isOn);
        if (!MapController.IsInSettlement)
            Map.activeTiles.ForEach(tile => tile.UpdateDecorationPOIs());
    }

    private void OnLowDetailMapToggle(bool isOn) => Change("LowDetailMap", () => Map.lowDetailMap = isOn);

    private void OnSensorsToggle(bool isOn)
    {
        Change("Sensors", () => Settings.sensorsLowMode = isOn);
        Settings.UpdateSensorsMode();
    }

    private void Change(string analyticsName, Action change)
    {
        Click($"QualitySettings{analyticsName}TogglePressed");
        change();
        Settings.UpdateFpsMode();
        Settings.UpdateAAMode();
        Map.UpdateShadowModeForPOIs();
        Map.UpdateSpawnedGrass();
        Map.UpdateMapDetail();
        gameController.Save(async: true);
        RefreshToggles();
    }

    private void RefreshToggles()
    {
        fpsToggle.SetWithoutNotify(Settings.fps30Enabled);
        fps60Toggle.SetWithoutNotify(Settings.fps60Enabled);
        aaToggle.SetWithoutNotify(Settings.aaDisabled);
        shadowsToggle.SetWithoutNotify(Settings.shadowsDisabled);
        decorationToggle.SetWithoutNotify(Map.lowMapGraphics);
        lowDetailMapToggle.SetWithoutNotify(Map.lowDetailMap);
        sensorsToggle.SetWithoutNotify(Settings.sensorsLowMode);
    }
}
