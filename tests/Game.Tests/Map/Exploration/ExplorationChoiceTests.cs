using Vornhollow.WorldMap;

namespace Vornhollow.Game.Tests;

public class ExplorationChoiceTests
{
    private const float TileSize = 800;

    [Test]
    public void TheIdsAndKeysThatSavesRelyOnNeverChange()
    {
        var mill = new MapPlace("Old Mill", PlaceKind.windmill, "", [], new GeoPoint(48.5, 15.25), default);
        var lane = new MapStreet("Mill Lane", "", [], [new(48.5, 15.25), new(0, 0), new(48.75, 15.5)], [], 0);
        Assert.That(
            (
                ExplorationChoice.BuildEsriExplorationSlotPoiId(17, 67000, 43000, 0),
                ExplorationChoice.BuildEsriFeatureSortKey(mill),
                ExplorationChoice.BuildRoadFeatureSortKey(lane)
            ),
            Is.EqualTo((1023039234, 112583862, 123206635))
        );
    }

    [TestCase(48.5123456, 15.25)]
    [TestCase(0, 0)]
    public void TheLastBitOfALatitudeChangesNoChoice(double latitude, double longitude)
    {
        var keys = new[] { latitude, Math.BitIncrement(latitude), Math.BitDecrement(latitude) }.Select(rounded =>
        {
            var end = new GeoPoint(rounded, longitude);
            return (
                ExplorationChoice.BuildEsriFeatureSortKey(new MapPlace("Old Mill", PlaceKind.windmill, "", [], end, default)),
                ExplorationChoice.BuildRoadFeatureSortKey(new MapStreet("Mill Lane", "", [], [end, end], [], 0))
            );
        });
        Assert.That(keys.Distinct().Count(), Is.EqualTo(1));
    }

    // A place is "name kind metres", a street "name metres"; "_" stands for a space. They lie along one line.
    [TestCase(
        "_ museum 0, point_OF_interest zoo 200, A cafe 400, B bar 600, C hotel 800",
        "",
        "A B C",
        TestName = "Named places come first"
    )]
    [TestCase("A bank 0, B tax_advisor 300, C monument 600", "X 100", "C B A", TestName = "An unlisted kind ranks last")]
    [TestCase("A monument 0, B museum 199, C park 200, D cafe 399, E bar 400", "", "A C E", TestName = "They keep a quarter tile apart")]
    [TestCase("A monument 0, B museum 10, C park 20, D cafe 500", "", "A D B", TestName = "Close ones fill up")]
    [TestCase("A park 0", "X 10, Y 300, Z 600", "A Y Z", TestName = "Streets keep apart from the place")]
    [TestCase("A park 0", "X 300, x_ 600, Y 10", "A X Y", TestName = "A new name counts more than distance")]
    [TestCase("", "X 0, X 1, X 2, X 3", "X X X", TestName = "One street may serve three times")]
    [TestCase("", "_LABEL 0, _ 300", "", TestName = "Without usable streets there is none")]
    public void TheChoice(string places, string streets, string expected)
    {
        var chosen = ExplorationChoice.Choose(
            Words(places)
                .Select(place => new MapPlace(place[0].Replace('_', ' '), Enum.Parse<PlaceKind>(place[1]), "", [], default, At(place))),
            Words(streets).Select((street, i) => new MapStreet(street[0].Replace('_', ' '), "", [], [], [At(street), At(street)], i)),
            TileSize
        );
        var names = chosen
            .Places.Select(place => place.Name)
            .Concat(chosen.Streets.Select(street => street.Name.Trim().ToUpperInvariant()).Order());
        Assert.That(string.Join(' ', names), Is.EqualTo(expected));

        static IEnumerable<string[]> Words(string list) =>
            list.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(entry => entry.Split(' '));
        static Vector3 At(string[] words) => Vector3.UnitX * int.Parse(words[^1]);
    }

    [TestCase(PlaceKind.fast_food, "", "Map/PoiTypeFast_food")]
    [TestCase(PlaceKind.picnic_site, "x", "Picnic site")]
    [TestCase(PlaceKind.UNDEFINED, "swimming_pool", "Swimming pool")]
    [TestCase(PlaceKind.UNDEFINED, " ", "Point of interest")]
    public void EveryKindHasAName(PlaceKind kind, string subclass, string expected)
    {
        var config = ExplorationConfig.Of(new MapPlace("", kind, "", [new("subclass", subclass)], default, default));
        Assert.That(
            (config.GetKindName(), config.GetName()),
            Is.EqualTo((Texts.Has(expected) ? Texts.Get(expected) : expected, "Point of interest"))
        );
    }

    [Test]
    public void ANameBecomesOneLineOfEightyCharactersAtMost()
    {
        string name = "A\r\nB" + new string('c', 74) + "🏰 and so on";
        Assert.That(ExplorationConfig.Of(new MapStreet(name, "", [], [], [], 0)).name, Is.EqualTo("A  B" + new string('c', 74) + "…"));
    }

    [Test]
    public void EveryKindWithAWordHasASymbolOfItsOwnAndAllOthersTheFallback()
    {
        var atlas = GOOpenBasemapPoiSpriteAtlas.Shipped;
        string? fallback = atlas.ResolveResourcePathForSymbol("poi", null);
        var symbols = Enum.GetValues<PlaceKind>()
            .ToDictionary(kind => $"{kind}", kind => atlas.LoadSprite("poi", (long)kind, debug: false));
        var named = symbols.Where(kind => Texts.Has($"Map/PoiType{char.ToUpperInvariant(kind.Key[0])}{kind.Key[1..]}")).ToList();

        Assert.That(symbols.Values, Has.None.Null);
        Assert.That((named.Count, named.Count(kind => kind.Value == fallback)), Is.EqualTo((103, 0)));
    }

    [TestCase(null, null)]
    [TestCase("{", null)]
    [TestCase("[]", null)]
    [TestCase("""{"mappings": [3, {"key": "poi|7", "resourcePath": 5}]}""", null)]
    [TestCase("""{"mappings": [{"key": "POI|7", "resourcePath": "oak"}]}""", null)]
    [TestCase("""{"mappings": [{"key": "poi|7", "resourcePath": "no such symbol"}]}""", null)]
    [TestCase("""{"mappings": [{"key": "poi|*", "resourcePath": "bus"}, {"key": "poi|*", "resourcePath": "oak"}]}""", "oak")]
    public void AManifestWithMistakesCostsOnlyTheIcon(string? manifest, string? expected)
    {
        string path = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());
        if (manifest != null)
            File.WriteAllText(path, manifest);
        string? symbol = new GOOpenBasemapPoiSpriteAtlas(path).LoadSprite("poi", 7, debug: true);
        File.Delete(path);
        Assert.That(symbol, Is.EqualTo(expected));
    }
}
