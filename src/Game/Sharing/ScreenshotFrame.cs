namespace Vornhollow.Game;

/// <summary>A picture on the share screen. Where there are two, the chosen one has the lighter frame and a tick.</summary>
public class ScreenshotFrame : Button
{
    public Image previewImage = null!;
    public Widget checkImage = null!;

    public void Setup(ShareableScreenshot? screenshot, Vector2 size, bool isSelected)
    {
        SizeDelta = size;
        Look = Theme.Look(isSelected ? "photoOn" : "photo");
        previewImage.Picture = screenshot?.GetPreviewSprite();
        if (isSelected && !checkImage.Active)
            checkImage.Play("pop");
        checkImage.Active = isSelected && previewImage.Picture != null;
    }
}
