using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>A building as a living model, with its guard or its creature. It follows the building's level by itself.</summary>
public class BuildingStage : Diorama
{
    private const float ViewAngle = .42f,
        LookDown = .26f,
        SpringSeconds = .5f,
        CreatureHeight = 1.05f;

    public Particles sparks = null!;

    private Building? building;
    private (int Level, int TargetId) shown;
    private Thing? model;
    private float sinceChange = SpringSeconds;

    public void Setup(POI poi) => Setup(poi.building!, poi.themeConfig?.theme);

    public void Setup(Building building, MapTheme? theme)
    {
        this.building = building;
        ShowLand(theme);
        Rebuild(building);
    }

    public void OnPressed()
    {
        sinceChange = 0;
        actors.ForEach(creature => creature.Play(Motion.Attack1));
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (building == null)
            return;
        if (shown != (building.level, building.targetId))
        {
            Rebuild(building);
            sinceChange = 0;
            sparks.Burst();
        }
        sinceChange += seconds;
        if (model != null && gameController.host.Graphics?.DioramaThings.Shape(model, FigureStore.Near) is { IsReady: true } figure)
            Arrange(model, figure.Shape, building.Kind);
    }

    private void Rebuild(Building building)
    {
        shown = (building.level, building.targetId);
        model = gameController.buildController.GetBuildingConfig(building.buildingId)?.GetModel(building.level);
        actors.Clear();
        if (gameController.host.Graphics != null && gameController.buildController.GetCreature(building) is { } creature)
            actors.Add(creature.CreateActor(gameController.host.Figures));
    }

    private void Arrange(Thing thing, FigureMesh shape, BuildingId kind)
    {
        float left = MathF.Max(0, 1 - sinceChange / SpringSeconds);
        float size = 1 + .12f * left * MathF.Sin(sinceChange * 20);
        float aside = 20 + 9 * MathF.Sin(Age * .5f);
        things.Clear();
        things.Add(new PlacedThing(thing, default, Studio.Facing(aside), size / thing.MapSize));

        float width = MathF.Max(shape.Max.X - shape.Min.X, shape.Max.Z - shape.Min.Z);
        // A flat building keeps some sky above it; centred, it would float over the painted horizon.
        float height = MathF.Max(shape.Max.Y, width * .62f);
        if (actors is [{ IsReady: true } creature])
        {
            float floor = kind == BuildingId.DefendTower ? Buildings.GuardPostOf(thing) : .1f;
            creature.Place = Vector3.UnitY * floor * size;
            creature.Size = MapCreature.SizeFor(creature, CreatureHeight);
            creature.Turn = Studio.Facing(aside);
            height = MathF.Max(height, floor + creature.Figure.Shape.Max.Y * creature.Size);
        }
        Frame(width, height);
    }

    private void Frame(float width, float height)
    {
        float aspect = Size.X / MathF.Max(Size.Y, 1);
        float seen = MathF.Max(height + width * .36f, width * 1.2f / aspect) * 1.12f;
        var middle = Vector3.UnitY * (height / 2 - width * .05f);
        var back = new Vector3(0, MathF.Sin(LookDown), -MathF.Cos(LookDown));
        camera = new Camera(middle + back * seen / 2 / MathF.Tan(ViewAngle / 2), middle, ViewAngle);
    }
}
