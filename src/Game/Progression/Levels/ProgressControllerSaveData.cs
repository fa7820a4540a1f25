namespace Vornhollow.Game;

/// <summary>Level, experience, running bonuses and the prompts already seen, as they are kept between sessions.</summary>
public class ProgressControllerSaveData
{
    public int level,
        experience;
    public bool didSeeRatePopup,
        didSeeReviewPopup,
        didSeeSharePopup;
    public bool fbFollowed,
        ttFollowed,
        ytFollowed,
        twFollowed,
        igFollowed,
        reFollowed,
        diFollowed;
    public List<ActiveBonusItemSaveData>? activeBonusItems;
}

/// <summary>One running bonus in the save.</summary>
public class ActiveBonusItemSaveData
{
    public int specialBonusItemType,
        activeItemId;
    public long deactivationTime;
}
