namespace Vornhollow.Game;

/// <summary>A material, and what four of it become.</summary>
public class RefineCell : StationCell
{
    public ItemFrame toFrame = null!;
    public Label ownedLabel = null!;
    public Button refineButton = null!;

    private Item toItem = null!;

    public void Setup(Item material, CraftVC screen)
    {
        Show(material, screen);
        toItem = Materials.GetNextTier(material)!;
        toFrame.Setup(toItem);
        int certain = 1 + gameController.skillController.GetAdditionalItemsFromRefining(out bool mayBeMore, onlyForCalculation: true);
        titleLabel.Text = $"<color=orange>{InventoryController.RefinementItemRatio}</color> {material.GetDisplayName(plural: true)}";
        descriptionLabel.Text =
            $"<color=faded>{Texts.Get("General/To")}</color> <color=orange>{certain}{(mayBeMore ? "+" : "")}</color> {toItem.GetDisplayName(plural: certain > 1)}";
        ownedLabel.Text = $"{StringUtil.Caption("General/Owned")}<color=orange>{NumUtil.Format(material.amount.GetValue())}</color>";
        refineButton.Enabled = CraftController.CanRefine(material);
    }

    private void OnToItemPressed() => screen.OnIngredientPressed(toItem.id);

    private void OnRefinePressed() => screen.OnRefineItemPressed(Item);
}
