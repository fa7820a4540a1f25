using SkiaSharp;

namespace Vornhollow.Game;

public partial class ShareScreenshotVC
{
    [Sample]
    private void Fight()
    {
        CutFromTitle(BattleScreenshotMoment.Start, ScreenshotTool.ShortHeight, across: .5f);
        CutFromTitle(BattleScreenshotMoment.End, ScreenshotTool.ShortHeight, across: .2f);
    }

    [Sample]
    private void SettlementShared()
    {
        CutFromTitle(BattleScreenshotMoment.Start, ScreenshotTool.TallHeight, across: .5f);
        Setup(bonusWasAlreadyEarnedForThisBattle: true, null, null, ShareScreenshotMode.Settlement);
        ShowOutcome(new ShareResult(IsOnClipboard: true, SavedIn: "/home/alexandra/Pictures/Vornhollow"));
    }

    [Sample]
    private void CreatureInRoom()
    {
        CutFromTitle(BattleScreenshotMoment.Start, ScreenshotTool.ShortHeight, across: .8f);
        Setup(bonusWasAlreadyEarnedForThisBattle: false, null, null, ShareScreenshotMode.ARMode);
    }

    [Sample]
    private void NoPictureAndNoBonus()
    {
        while (CanEarnBonus)
            gameController.promotionsController.AddBonusShareClaim();
        ShowOutcome(new ShareResult(IsOnClipboard: true));
    }

    private void CutFromTitle(BattleScreenshotMoment moment, int height, float across)
    {
        var title = Sprites.Get("title");
        var corner = new SKPointI((int)((title.Width - ScreenshotTool.Width) * across), title.Height - height - 200);
        using var part = title.Subset(SKRectI.Create(corner, new SKSizeI(ScreenshotTool.Width, height)));
        var picture = ShareableScreenshot.Capture(part, part.Width, height, "Sample", gameController.host.CacheFolder("screenshots"));
        gameController.battleController.SetBattleScreenshot(moment, picture);
    }
}
