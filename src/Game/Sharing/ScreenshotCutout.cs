namespace Vornhollow.Game;

/// <summary>The moment of a photo: a flash, then what was taken, as wide as a phone in any window. Nothing takes a press meanwhile.</summary>
public class ScreenshotCutout : Widget
{
    private const float PhoneAspect = 375f / 812,
        FlashSeconds = .35f;

    public Widget screenshotCutoutRT = null!,
        flash = null!;
    public Image pictureImage = null!;

    private int pictureHeight = ScreenshotTool.TallHeight;

    public void Flash(int pictureHeight)
    {
        this.pictureHeight = pictureHeight;
        Active = true;
        flash.Alpha = 1;
        screenshotCutoutRT.Active = false;
    }

    /// <summary>False when there is nothing to show.</summary>
    public bool Show(ShareableScreenshot? screenshot)
    {
        pictureImage.Picture = screenshot?.GetPreviewSprite();
        screenshotCutoutRT.Active = pictureImage.Picture != null;
        UpdateScreenshotCutoutFrame(posY: 0);
        screenshotCutoutRT.Play("snap");
        return screenshotCutoutRT.Active;
    }

    public void Hide()
    {
        Active = false;
        pictureImage.Picture = null;
    }

    /// <summary>Measured on the canvas, whose units are not the window's pixels.</summary>
    public void UpdateScreenshotCutoutFrame(float posY)
    {
        var window = Parent?.Size ?? Size;
        float inset = MathF.Max(0, window.X - PhoneAspect * window.Y) / 2;
        screenshotCutoutRT.SetLeft(inset);
        screenshotCutoutRT.SetRight(inset);
        screenshotCutoutRT.SetHeight((window.X - 2 * inset) * pictureHeight / ScreenshotTool.Width);
        screenshotCutoutRT.SetY(posY);
    }

    protected override void Update(float seconds) => flash.Alpha = MathF.Max(0, flash.Alpha - seconds / FlashSeconds);
}
