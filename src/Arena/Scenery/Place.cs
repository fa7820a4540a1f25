namespace Vornhollow.Arena;

public enum PlaceKind
{
    Meadow,
    Forest,
    Village,
    Snow,
    FrozenLake,
    Canyon,
    Oasis,
    Cavern,
    LavaBridge,
    Crypt,
    Ship,
    Gate,
    Shore,
    SnowGate,
    DesertGate,
    Camp,
    SnowCamp,
    DesertCamp,
    Summit,
    Abyss,
    Grotto,
    Dungeon,
}

/// <summary>One of the places where fights happen: its light, its ground and what stands on it.</summary>
abstract class Place
{
    /// <summary>Under the ground it is always the same time.</summary>
    public virtual bool HasNight => true;

    /// <summary>What flies through the air.</summary>
    public virtual Drift Air(bool isNight) => Drift.None;

    public abstract Light Light(bool isNight);
    public abstract Ground Paint(bool isNight);
    public abstract void Build(StageSet set);

    protected static Vector3 Hex(string colour) => Figures.Palette.Hex(colour);

    /// <summary>The meadow under most of the upper world's places.</summary>
    protected static Ground Grass(int seed) =>
        new Ground(Hex("8fc04a"), seed)
            .Spots("a9d25a", 60, .3f, 1.4f, .5f)
            .Spots("74ac46", 50, .2f, 1, .45f)
            .Strokes("c2e070", 1500, .1f, .012f)
            .Strokes("62983e", 1300, .1f, .012f);

    public static Place Of(PlaceKind kind) =>
        kind switch
        {
            PlaceKind.Meadow => new Meadow(),
            PlaceKind.Forest => new Forest(),
            PlaceKind.Village => new Village(),
            PlaceKind.Snow => new SnowField(),
            PlaceKind.FrozenLake => new FrozenLake(),
            PlaceKind.Canyon => new Canyon(),
            PlaceKind.Oasis => new Oasis(),
            PlaceKind.Cavern => new Cavern(),
            PlaceKind.LavaBridge => new LavaBridge(),
            PlaceKind.Crypt => new Crypt(),
            PlaceKind.Grotto => new Grotto(),
            PlaceKind.Dungeon => new Dungeon(),
            PlaceKind.Ship => new Ship(),
            PlaceKind.Shore => new Shore(),
            PlaceKind.Gate => new Gate(Region.Green),
            PlaceKind.SnowGate => new Gate(Region.Snow),
            PlaceKind.DesertGate => new Gate(Region.Desert),
            PlaceKind.Camp => new Camp(Region.Green),
            PlaceKind.SnowCamp => new Camp(Region.Snow),
            PlaceKind.DesertCamp => new Camp(Region.Desert),
            _ => new BossArena(isUnderworld: kind == PlaceKind.Abyss),
        };
}

enum Drift
{
    None,
    Petals,
    Leaves,
    Snow,
    Dust,
    Fireflies,
    Embers,
    Spores,
    Spray,
}
