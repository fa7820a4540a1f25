namespace Vornhollow.Game;

/// <summary>The pictures of items, taken of their models.</summary>
public static class ItemPictures
{
    private const string Folder = "ItemPictures/";

    public static string PathOf(ItemId id) => Folder + (int)id;
}
