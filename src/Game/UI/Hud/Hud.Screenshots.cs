namespace Vornhollow.Game;

// The photos that the player takes himself: of his settlement, and of a creature in his room.
public partial class Hud
{
    private const double SecondsOfPhoto = .9;

    public HudButton shareSettlementButton = null!;
    public ScreenshotCutout screenshotCutout = null!;

    /// <summary>The rules of a photo button: it wears a gem while sharing pays.</summary>
    public HudButtonRules GetPhotoRules(ShareScreenshotMode mode, Func<bool> isOffered) =>
        new(
            mode == ShareScreenshotMode.Settlement ? OnShareSettlementButtonPressed : OnArPhotoButtonPressed,
            isOffered,
            Marks: [new("cut-diamond", () => gameController.promotionsController.HasShareAvailable(mode))]
        );

    public void OnShareSettlementButtonPressed() =>
        StartPhoto(ShareScreenshotMode.Settlement, "Settlement", ScreenshotTool.TallHeight, null);

    public void OnArPhotoButtonPressed() =>
        StartPhoto(
            ShareScreenshotMode.ARMode,
            "AR",
            ScreenshotTool.ShortHeight,
            gameController.battleController.Fight?.enemyConfigs.FirstOrDefault()
        );

    private void StartPhoto(ShareScreenshotMode mode, string name, int height, EnemyConfig? creature)
    {
        if (!screenshotCutout.Active)
            Run(TakePhoto());

        IEnumerator<Wait> TakePhoto()
        {
            try
            {
                defaultHudNode.Active = false;
                screenshotCutout.Flash(height);
                var taking = gameController.screenshotScript.Take(name, height);
                yield return taking;
                // Also when there is none: an older picture must not pass for this one.
                gameController.battleController.SetBattleScreenshot(BattleScreenshotMoment.Start, taking.Result);
                if (screenshotCutout.Show(taking.Result))
                    yield return Wait.Seconds(SecondsOfPhoto);
            }
            finally
            {
                screenshotCutout.Hide();
                defaultHudNode.Active = true;
            }
            gameController.sfxController.PlayClick();
            bool isEarned = !gameController.promotionsController.HasShareAvailable(mode);
            Screens.Present<ShareScreenshotVC>(screen => screen.Setup(isEarned, creature, null, mode));
        }
    }
}
