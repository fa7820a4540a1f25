namespace Vornhollow.Game;

// The bars in which the buttons stand, and how they make room.
public partial class Hud
{
    private const float BottomMargin = 4;

    /// <summary>In the corner of a wide window the arrow would be overlooked; there it stands in the sky above the hero.</summary>
    private const float WidthForCentredArrow = 1340,
        ArrowMargin = 30;

    private static readonly Vector2 arrowUnderLevelRing = new(40, -176);

    public HudColumn leftButtonsRoot = null!,
        rightButtonsRoot = null!;
    public HudButton foldButton = null!;
    public Widget bottomBar = null!;
    public ReturnNode towerReturnNode = null!;
    public FreeMovementButton freeMovementNode = null!;

    private List<HudButton> folded = [];
    private bool isUnfolded;

    private void RefreshBars()
    {
        freeMovementNode.Active = !IsInSettlement;
        isUnfolded &= Screens.GetStackCount() == 0;
        ArrangeColumns();
        HudButton.RefreshAllIn(bottomBar);
        towerReturnNode.Refresh();
        RefreshSettlementBars();
    }

    private void ArrangeColumns() => folded = HudColumn.Arrange(leftButtonsRoot, rightButtonsRoot, foldButton, isUnfolded);

    private void OnFoldPressed()
    {
        isUnfolded = !isUnfolded;
        ArrangeColumns();
    }

    /// <summary>
    /// A window narrower than a phone, or a bar full of buttons, makes them smaller instead of cutting them off; a low one makes them larger.
    /// </summary>
    private void FitBars()
    {
        if (Size.X <= 0)
            return;
        intro.FitNarrowWindow(Size);
        float scale = mapNode.FitNarrowWindow(Size);
        moveHudNode.LocalScale = new Vector2(scale);
        goalButton.AnchoredPosition = waitingStoryButton.AnchoredPosition =
            Size.X < WidthForCentredArrow ? arrowUnderLevelRing : new Vector2((Size.X - goalButton.SizeDelta.X) / 2, -ArrowMargin);
        foreach (var bar in (ReadOnlySpan<Widget>)[bottomBar, bottomBarSettlement, bottomBarEnemySettlement])
            bar.LocalScale = new Vector2(
                Math.Min(Screen.ScaleInLowWindow(Root!), (Size.X / scale - 2 * BottomMargin) / Math.Max(bar.Size.X, 1))
            );
    }

    /// <summary>Each kind of potion or torch has a button that shows while it works, and explains it.</summary>
    private void AddBonusItemButtons()
    {
        foreach (var type in Enum.GetValues<SpecialBonusItemType>().Where(type => type != SpecialBonusItemType.None))
        {
            ActiveBonusItem? Running() => gameController.progressController.GetActiveSpecialAbilityBonusItem(type);
            Item? UsedItem() => Running() is { } bonus ? ItemCatalogue.Find(bonus.activeItemId) : null;

            var button = ScreenLoader.Load<HudButton>();
            button.Rules = new(
                () => Explain(UsedItem()),
                () => UsedItem() != null,
                Picture: () => UsedItem()!.iconResPath,
                EndTime: () => Running()!.deactivationTime
            );
            leftButtonsRoot.Add(button);
        }
    }

    private void Explain(Item? bonusItem)
    {
        if (bonusItem == null)
            return;
        string description = Item.GetSpecialBonusItemDescription(bonusItem, gameController);
        GeneralDialogVC.Tell(gameController, bonusItem.name, description, icon: bonusItem.iconResPath);
    }
}
