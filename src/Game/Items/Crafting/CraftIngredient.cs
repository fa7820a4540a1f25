namespace Vornhollow.Game;

/// <summary>How many of a material are needed, and how many are held: red while they are too few.</summary>
public class CraftIngredient : Button
{
    private const int MostShown = 999;

    public Image icon = null!;
    public Label label = null!;

    public void Setup(ItemId id, int needed, CraftVC screen)
    {
        int held = screen.gameController.inventoryController.GetAmount(id);
        ResourcesUtil.LoadSpriteAsync(ItemPictures.PathOf(id), icon);
        label.Text = held > MostShown ? $"{needed}/{MostShown}+" : $"{needed}/{held}";
        label.Color = Theme.Color(held < needed ? "ruby" : "light");
        Click = () => screen.OnIngredientPressed(id);
    }
}
