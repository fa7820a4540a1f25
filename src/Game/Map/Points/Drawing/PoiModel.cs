using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// What stands at a point while the player is near: a thing, a creature or a person, a creature beside its cage, a guard on its tower.
/// </summary>
public sealed class PoiModel
{
    public const float ThingSize = 1.1f;

    private const float PersonSize = 7.4f,
        CreatureHeight = 16,
        GuardHeight = 8,
        HatHeight = 4,
        CageSize = 0.8f,
        MostTurn = 32;

    private readonly POI poi;
    private readonly Occupant occupant;
    private readonly Thing? thing;
    private readonly Actor? actor;
    private readonly MapCreature? creature;
    private readonly float turn;
    private float thingSize = CageSize;

    public PoiModel(POI poi)
    {
        this.poi = poi;
        occupant = Occupant.Of(poi);
        var (game, figures) = (poi.gameController, poi.gameController.host.Figures);
        // Always the same way, and roughly to the south: from there the camera looks unless it is turned.
        turn =
            poi.building != null
                ? Building.HeadingOf(poi.building.rot)
                : 180 + MostTurn * (RandomUtil.NewRandom(poi.poiId).NextSingle() * 2 - 1);

        if (poi.building is { } building)
        {
            thing = game.buildController.GetBuildingConfig(building.buildingId)?.GetMapModel(building.level, game.mapController.darkTheme);
            if (building is { Kind: BuildingId.DefendTower, targetId: >= 0 })
                actor = game.enemyController.GetEnemyConfig((EnemyId)building.targetId)?.CreateActor(figures, detail: FigureStore.Map);
        }
        else
        {
            thing = (poi.poiType == PoiType.Rescue ? PoiKind.Of(poi.poiType)?.GetModel() : poi.modelResPath) is { } name
                ? Things.Find(name)
                : null;
            actor =
                poi.IsCreature ? poi.enemyConfig?.CreateActor(figures, poi.enemyVariant, FigureStore.Map)
                : poi.npcConfig is { } npc ? figures.Townsperson(npc.id, FigureStore.Map)
                : null;
        }
        if (actor == null)
            return;
        actor.Turn = turn;
        actor.LookUp = MapCreature.LookUp;
        if (poi.npcConfig == null)
            creature = new MapCreature(actor);
    }

    /// <summary>Somebody else has come to the point, or the building has grown.</summary>
    public bool IsOutdated => occupant != Occupant.Of(poi);

    /// <summary>Known once it <see cref="IsReady"/>.</summary>
    public float Height { get; private set; }

    public float Radius { get; private set; }

    /// <summary>False while it is still being modelled.</summary>
    public bool IsReady => Height > 0 || Measure();

    private float GuardPost => Buildings.GuardPostOf(thing!) * thing!.MapSize * thingSize;

    private float ActorSize =>
        creature == null ? PersonSize : MapCreature.SizeFor(actor!, poi.building != null ? GuardHeight : CreatureHeight);

    /// <summary>The pointer has come to rest on it.</summary>
    public void Notice() => creature?.React();

    /// <param name="size">1 when it is fully there.</param>
    public void Show(MapPicture picture, Vector3 hero, float size, float seconds)
    {
        if (thing != null && poi.building != null)
            picture.AddBuilding(new PlacedThing(thing, poi.position, turn, thingSize * size), Radius * size, Height * size);
        else if (thing != null)
            picture.Add(
                new PlacedThing(thing, poi.IsCreature ? poi.position + new Vector3(7.5f, 0, 3) : poi.position, turn, thingSize * size)
            );
        if (actor == null)
            return;

        float floor = poi.building == null ? 0 : GuardPost;
        actor.Place = poi.position + Vector3.UnitY * floor * size;
        actor.Size = ActorSize * size;
        if (creature != null)
            creature.Update(hero, seconds);
        else
        {
            actor.TurnTowards(Vector3.Distance(hero, poi.position) < 35 ? Actor.HeadingOf(hero - poi.position) : turn, seconds * 2);
            actor.Update(seconds);
        }
        picture.Add(actor);
    }

    private bool Measure()
    {
        var figure = thing == null ? null : poi.gameController.host.Graphics?.Things.Shape(thing);
        if (figure?.IsReady == false || actor?.IsReady == false)
            return false;

        Height = 6;
        Radius = 7.5f;
        if (actor != null)
            Height = actor.Figure.Shape.Max.Y * ActorSize + (actor.Hat == null ? 0 : HatHeight);
        if (figure == null || poi.IsCreature)
            return true;

        var shape = figure.Shape;
        float halfWidth = MathF.Max(shape.Max.X - shape.Min.X, shape.Max.Z - shape.Min.Z) * thing!.MapSize / 2;
        // In a narrow lane it stands smaller rather than in somebody's wall.
        float room = poi.building == null && poi.mapTile != null ? poi.mapTile.GetRoomAround(poi.position) : float.MaxValue;
        thingSize = Math.Clamp(room / halfWidth, ThingSize * 0.6f, ThingSize);
        Height = MathF.Max(shape.Max.Y * thing.MapSize * thingSize, actor == null || poi.building == null ? 0 : GuardPost + GuardHeight);
        Radius = MathF.Max(Radius, 1.24f * halfWidth * thingSize);
        return true;
    }

    private readonly record struct Occupant(EnemyConfig? Creature, MapNpcConfig? Person, string? Model, int? Level, int? Guard)
    {
        public static Occupant Of(POI poi) =>
            new(poi.enemyConfig, poi.npcConfig, poi.modelResPath, poi.building?.level, poi.building?.targetId);
    }
}
