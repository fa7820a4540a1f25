using SkiaSharp;

namespace Vornhollow.Desktop;

/// <summary>One card a language with a dialog, an item's row and a name with tags: whether its script reads right.</summary>
static class ScriptPictures
{
    public static void Draw(HeadlessGame game, string path)
    {
        var cards = new Cards(5, 390, 520);
        foreach (var language in Language.All)
        {
            Texts.Use(language);
            using var canvas = new Canvas();
            canvas.Add(Compose(game.gameController));
            canvas.Advance(cards.Width, cards.Height, 0);
            game.Scene.StepUntil(() => game.Host.Sprites.IsSettled, withinSeconds: 600);
            cards.Add(canvas.ToPicture(cards.Width * 2, cards.Height * 2, SKColors.Transparent), language.Name, new SKColor(0xFF2C3A33));
        }
        cards.Save(path);
    }

    private static Widget Compose(GameController gameController)
    {
        var dialog = ResourcesUtil.LoadGUI<GeneralDialogVC>(gameController);
        dialog.Setup(
            Texts.Get("Hud/SettlementNewDialogTitle"),
            Texts.Get("Hud/SettlementNewDialogDescription"),
            Texts.Get("Hud/SettlementNewDialogYes"),
            Texts.Get("Hud/SettlementNewDialogNo")
        );

        var row = ScreenLoader.Load<InventoryFullCell>();
        row.Setup(new ItemReward(gameController.inventoryController.GetItemTemplate((ItemId)1404)!, 1, ItemRarity.Epic), _ => { });
        var name = new Label
        {
            Style = Theme.Text("number"),
            Text = Texts.Highlight(
                "Hud/RewardDescriptionVictory",
                $"{Texts.Quote("<b>Maro</b>")} ({StringUtil.GetCurrentLanguageName()} 12)"
            ),
        };

        var page = new Widget
        {
            Flow = Flow.Column,
            Gap = 56,
            SizeDelta = new Vector2(560, 0),
            LocalScale = new Vector2(1.4f),
        };
        foreach (var widget in (Widget[])[dialog, row, name])
            page.Add(widget);
        return page;
    }
}
