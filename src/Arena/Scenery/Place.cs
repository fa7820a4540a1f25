namespace Vornhollow.Arena;

public enum StagePlace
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

    public static Place Of(StagePlace kind) =>
        kind switch
        {
            StagePlace.Meadow => new Meadow(),
            StagePlace.Forest => new Forest(),
            StagePlace.Village => new Village(),
            StagePlace.Snow => new SnowField(),
            StagePlace.FrozenLake => new FrozenLake(),
            StagePlace.Canyon => new Canyon(),
            StagePlace.Oasis => new Oasis(),
            StagePlace.Cavern => new Cavern(),
            StagePlace.LavaBridge => new LavaBridge(),
            StagePlace.Crypt => new Crypt(),
            StagePlace.Grotto => new Grotto(),
            StagePlace.Dungeon => new Dungeon(),
            StagePlace.Ship => new Ship(),
            StagePlace.Shore => new Shore(),
            StagePlace.Gate => new Gate(Region.Green),
            StagePlace.SnowGate => new Gate(Region.Snow),
            StagePlace.DesertGate => new Gate(Region.Desert),
            StagePlace.Camp => new Camp(Region.Green),
            StagePlace.SnowCamp => new Camp(Region.Snow),
            StagePlace.DesertCamp => new Camp(Region.Desert),
            _ => new BossArena(isUnderworld: kind == StagePlace.Abyss),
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
