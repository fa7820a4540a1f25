namespace Vornhollow.Game;

/// <summary>The abilities of the hero's class, each one row below those it needs and joined to them by lines.</summary>
public class AbilityTree : GameWidget
{
    private static readonly Vector2 step = new(162, 156);

    public Widget lines = null!,
        items = null!;
    public Image classIcon = null!;
    public Label classLabel = null!;

    private AbilityController Abilities => gameController.abilityController;

    public void Setup(Action<Ability> onPressed)
    {
        ResourcesUtil.LoadSpriteAsync(Abilities.GetCurrentClassIcon(), classIcon);
        classLabel.Text = ClassLook.Of(Abilities.classType).Name;
        lines.Clear();
        items.Clear();

        var places = Arrange();
        // Open ways last, so that they lie on top where two share a stretch.
        foreach (
            var ability in Abilities.GetAbilitiesForCurrentClass().OrderBy(ability => Abilities.IsAbilityUnlocked(ability.abilityType))
        )
        {
            var item = ScreenLoader.Load<AbilityTreeItem>();
            item.Setup(ability);
            item.infoButton.Click = () => onPressed(ability);
            item.AnchoredPosition = places[ability.abilityType];
            items.Add(item);
            foreach (var needed in NeedsOf(ability))
                lines.Add(Join(places[needed], item.AnchoredPosition, Abilities.IsAbilityUnlocked(ability.abilityType)));
        }
    }

    private Connector Join(Vector2 above, Vector2 below, bool isOpen)
    {
        var middle = lines.SizeDelta / 2;
        float bend = below.Y + step.Y / 2;
        return new Connector
        {
            SizeDelta = lines.SizeDelta,
            Points = [middle + above, middle + above with { Y = bend }, middle + below with { Y = bend }, middle + below],
            Color = ColorUtil.ColorFromHex(isOpen ? "DDC6AB" : "6F553B"),
        };
    }

    private List<AbilityType> NeedsOf(Ability ability) => ability.GetDependanciesForClass(Abilities.classType);

    /// <summary>The middle of each item, from the middle of the tree. A row keeps the order of the row above.</summary>
    private Dictionary<AbilityType, Vector2> Arrange()
    {
        Dictionary<AbilityType, Vector2> places = [];
        var waiting = Abilities.GetAbilitiesForCurrentClass();
        for (
            float y = 2 * step.Y;
            waiting.FindAll(ability => NeedsOf(ability).TrueForAll(places.ContainsKey)) is { Count: > 0 } row;
            y -= step.Y
        )
        {
            foreach (var (index, ability) in row.OrderBy(ability => NeedsOf(ability).Sum(needed => places[needed].X)).Index())
                places[ability.abilityType] = new Vector2((index - (row.Count - 1) / 2f) * step.X, y);
            waiting.RemoveAll(row.Contains);
        }
        return places;
    }

    [Sample]
    private void Archer()
    {
        Abilities.TryChooseClass(ClassType.Archer);
        Setup(_ => { });
    }
}
