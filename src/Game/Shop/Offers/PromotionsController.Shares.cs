namespace Vornhollow.Game;

// Each kind of picture has its own limit of bonuses.
public partial class PromotionsController
{
    public bool HasShareAvailable(ShareScreenshotMode mode) =>
        mode switch
        {
            ShareScreenshotMode.Settlement => HasSettlementShareAvailable(),
            ShareScreenshotMode.ARMode => HasArModeShareAvailable(),
            _ => HasBonusSharesAvailable(),
        };

    public void AddShareClaim(ShareScreenshotMode mode)
    {
        if (mode == ShareScreenshotMode.Settlement)
            AddSettlementShareClaim();
        else if (mode == ShareScreenshotMode.ARMode)
            AddArModeShareClaim();
        else
            AddBonusShareClaim();
    }
}
