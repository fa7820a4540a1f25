using SkiaSharp;
using Vornhollow.Arena;
using Vornhollow.Figures;

namespace Vornhollow.Desktop;

/// <summary>Sheets of everything that is modelled in code, and single creatures and things from all sides.</summary>
sealed class ModelPictures : IDisposable
{
    private static readonly SKColor[] tints = [new(0xFF4F9D6B), new(0xFFD9955A), new(0xFF5B9BC9), new(0xFF6F5AA8), new(0xFFC2617A)];
    private static readonly float[] sides = [28, -50, 100, 155];

    private readonly Window window;
    private readonly string folder;
    private readonly FigureStore figures = new();
    private readonly Graphics graphics;
    private readonly Dictionary<string, Action> sheets;

    public ModelPictures(Window window, string folder)
    {
        this.window = window;
        this.folder = folder;
        graphics = new Graphics(window, figures);
        sheets = new()
        {
            ["Creatures"] = DrawCreatures,
            ["Heroes"] = DrawHeroes,
            ["BattleSets"] = DrawBattleSets,
            ["Things"] = DrawThings,
            ["Items"] = DrawItems,
            ["Places"] = DrawPlaces,
            ["Room"] = DrawRoom,
            ["Dyes"] = new DyePictures(graphics, figures, folder).Draw,
        };
    }

    public void DrawAll()
    {
        foreach (var draw in sheets.Values)
            draw();
    }

    public bool TryDraw(string name)
    {
        if (sheets.TryGetValue(name, out var draw))
            draw();
        else if (name == "Title")
            new TitlePicture(graphics, figures).Paint();
        else if (Species.All.FirstOrDefault(species => IsMeant(species.Name)) is { } species)
            DrawCreature(species);
        else if (Things.Groups.SelectMany(group => group.Rows).Concat(Goods.All).FirstOrDefault(thing => IsMeant(thing.Name)) is { } thing)
            DrawThing(thing);
        else
            return false;
        return true;

        bool IsMeant(string candidate) => candidate.Equals(name, StringComparison.OrdinalIgnoreCase);
    }

    public void Dispose() => figures.Clear();

    private void DrawCreatures()
    {
        DrawActors("creatures", new Cards(14, 128, 140), Species.All.Select(species => (species.Name, figures.Creature(species))));
        DrawActors("creatures-shiny", new Cards(17, 84, 92), Species.All.Select(species => ("", figures.Creature(species, shiny: true))));
        var seasons = Enum.GetValues<Season>();
        DrawActors(
            "creatures-hats",
            new Cards(17, 84, 92),
            Species.All.Select(species =>
            {
                var actor = figures.Creature(species);
                actor.Hat = figures.Hat(seasons[species.Number % seasons.Length]);
                return ("", actor);
            })
        );
    }

    private void DrawHeroes()
    {
        (Armour Kind, Weapon Weapon)[] callings = [(Armour.Heavy, Weapon.Sword), (Armour.Medium, Weapon.Bow), (Armour.Light, Weapon.Staff)];
        DrawActors(
            "heroes",
            new Cards(12, 150, 190),
            from calling in callings
            from tier in Enumerable.Range(1, 12)
            let hero = new Hero((Race)(tier % 4), Male: tier % 3 != 0)
            {
                Hair = tier * 2,
                Beard = tier,
                Head = tier % 10,
                Main = (calling.Weapon, tier),
            }
            select ($"{calling.Kind} {tier}", Dress(hero.Wearing(calling.Kind, tier, cape: tier % 2 == 0)))
        );

        (bool Simple, Armour Chest, Armour Pants, Armour Boots)[] halfDressed =
        [
            (false, Armour.None, Armour.None, Armour.None),
            (false, Armour.Medium, Armour.None, Armour.None),
            (false, Armour.None, Armour.Light, Armour.None),
            (true, Armour.Medium, Armour.None, Armour.None),
            (true, Armour.Medium, Armour.None, Armour.Heavy),
            (true, Armour.Medium, Armour.Medium, Armour.None),
        ];
        DrawActors(
            "heroes-half-dressed",
            new Cards(12, 150, 190),
            from race in Enum.GetValues<Race>()
            from male in (bool[])[true, false]
            from worn in halfDressed
            let hero = new Hero(race, male)
            {
                Hair = male ? 4 : 3,
                WearsSimpleClothes = worn.Simple,
                Chest = (worn.Chest, 4),
                Pants = (worn.Pants, 3),
                Boots = (worn.Boots, 5),
            }
            select ($"{race}", Dress(hero))
        );

        DrawActors(
            "heroes-mounts",
            new Cards(6, 220, 240),
            Enum.GetValues<MountKind>()
                .Select(kind =>
                {
                    var animal = figures.Mount(new Mount(kind), new Mount(kind).Colour());
                    animal.Rider = Dress(
                        new Hero(Race.Human, Male: false) { Hair = 3, InBattle = false }.Wearing(Armour.Medium, 4, helmet: false)
                    );
                    return (kind.ToString(), animal);
                })
        );
    }

    /// <summary>A column for each set. The rows are moments of its moves, from the front and as the fight's camera sees them.</summary>
    private void DrawBattleSets()
    {
        (Weapon Main, Weapon Off)[] arms =
        [
            (Weapon.Sword, Weapon.Shield),
            (Weapon.Dagger, Weapon.Axe),
            (Weapon.Hammer, Weapon.None),
            (Weapon.Spear, Weapon.None),
            (Weapon.Bow, Weapon.None),
            (Weapon.CrossBow, Weapon.Shield),
            (Weapon.Shuriken, Weapon.None),
            (Weapon.Staff, Weapon.None),
            (Weapon.Wand, Weapon.Book),
            (Weapon.Orb, Weapon.None),
            (Weapon.Orb, Weapon.Orb),
        ];
        float front = Studio.Facing(80),
            impact = Motions.Impact(Motion.Attack1);
        (string Name, Motion Motion, float Time, float Turn)[] moments =
        [
            ("at rest", Motion.Idle, 0, Studio.Facing(-16)),
            ("drawn back", Motion.Attack1, impact * .6f, front),
            ("impact", Motion.Attack1, impact, front),
            ("after", Motion.Attack1, impact + .17f, front),
            ("air strike", Motion.AirStrike, .18f, Studio.Facing(0)),
            ("guard", Motion.Block, .21f, front),
            ("fallen", Motion.Die, 1.2f, front),
            ("in a duel", Motion.Idle, 0, 44),
            ("at a boss", Motion.Idle, 0, 0),
        ];
        foreach (var race in Enum.GetValues<Race>())
        {
            var cards = new Cards(arms.Length, 170, 170);
            var body = new Hero(race, Male: race != Race.Elf) { Hair = 2, Beard = race == Race.Dwarf ? 5 : -1 }.Wearing(
                Armour.Medium,
                4,
                helmet: false
            );
            var heroes = arms.Select(held => Dress(body with { Main = (held.Main, 5), Off = (held.Off, 5) })).ToList();
            foreach (var (row, moment) in moments.Index())
            foreach (var hero in heroes)
            {
                hero.Motion = moment.Motion;
                hero.Time = moment.Time;
                hero.Turn = moment.Turn;
                cards.Add(
                    graphics.Studio.Whole(hero, cards.Width, cards.Height),
                    row == 0 ? $"{hero.BattleSet}" : moment.Name,
                    tints[row % tints.Length]
                );
            }
            cards.Save(PathOf($"battle-sets-{race}".ToLowerInvariant()));
        }
    }

    private Actor Dress(Hero hero) =>
        figures.Person(
            hero,
            hero.Colour(new Palette().Set(hero.Race == Race.Orc ? "7aa858 2a2430 5a7a40 84ae60" : "eab48c 5a3420 b8605c e8a080", Slot.Skin))
        );

    private void DrawActors(string sheet, Cards cards, IEnumerable<(string Name, Actor Actor)> cast)
    {
        // All are asked for before the first is waited for, so that every worker has something to model.
        foreach (var (i, (name, actor)) in cast.ToList().Index())
        {
            actor.Turn = Studio.Facing(26);
            actor.Time = .2f;
            cards.Add(graphics.Studio.Whole(actor, cards.Width, cards.Height), name, tints[i * 2 % tints.Length]);
        }
        cards.Save(PathOf(sheet));
    }

    private void DrawCreature(Species species)
    {
        const int Moments = 8;
        var cards = new Cards(Moments, 190, 190);
        var actor = figures.Creature(species);
        for (int i = 0; i < Moments; i++)
        {
            actor.Turn = Studio.Facing(i * 360f / Moments + 28);
            cards.Add(graphics.Studio.Whole(actor, cards.Width, cards.Height), "", tints[0]);
        }
        actor.Turn = Studio.Facing(50);
        foreach (var clip in Enum.GetValues<Motion>())
            for (int i = 0; i < Moments; i++)
            {
                actor.Motion = clip;
                actor.Time = Motions.Length(clip) * i / (Moments - 1);
                cards.Add(
                    graphics.Studio.Whole(actor, cards.Width, cards.Height, new SKRect(-1.3f, -.5f, 1.3f, 2)),
                    $"{clip} {actor.Time:0.00}",
                    tints[2]
                );
            }
        cards.Save(PathOf(species.Name));
    }

    private void DrawThings()
    {
        foreach (var (group, things) in Things.Groups)
            DrawThings(
                $"things-{group.ToLowerInvariant()}",
                new Cards(10, 140, 156),
                things,
                thing => graphics.ThingStudio.Take(thing, 132)
            );
    }

    private void DrawItems() =>
        DrawThings("things-items", new Cards(26, 84, 100), [.. Goods.All], thing => graphics.ThingStudio.Item(thing, 80));

    private void DrawThings(string sheet, Cards cards, Thing[] things, Func<Thing, SKImage> take)
    {
        foreach (var thing in things)
            graphics.Things.Shape(thing, FigureStore.Near);
        foreach (var thing in things)
            cards.Add(take(thing), thing.Name, tints[(int)thing.Purpose % tints.Length]);
        cards.Save(PathOf(sheet));
    }

    private void DrawThing(Thing thing)
    {
        var cards = new Cards(sides.Length, 360, 380);
        foreach (float aside in sides)
            cards.Add(graphics.ThingStudio.Take(thing, cards.Width, aside), thing.Name, tints[0]);
        cards.Save(PathOf(thing.Name));
    }

    private void DrawPlaces()
    {
        Cards cards = new(7, 180, 390),
            wideCards = new(4, 480, 270);
        using var stage = new BattleStage(graphics.Figures);
        using var wide = new RenderTarget(new Texture(960, 540), new Texture(960, 540, TextureFormat.Depth));
        foreach (var kind in Enum.GetValues<StagePlace>())
        foreach (bool isNight in (bool[])[false, true])
        {
            // Places without a sky have no night.
            var plan = new SceneryPlan(kind, isNight, kind is StagePlace.Summit or StagePlace.Abyss ? CameraPose.Boss : CameraPose.Duel);
            if (plan.IsNight != isNight)
                continue;
            stage.Show(plan);
            foreach (var (picture, sheet) in ((RenderTarget, Cards)[])[(window.Picture, cards), (wide, wideCards)])
            {
                picture.Clear();
                stage.Draw(picture);
                sheet.Add(picture.Read(), kind.ToString(), SKColors.Black);
            }
        }
        cards.Save(PathOf("places"));
        wideCards.Save(PathOf("places-wide"));
    }

    /// <summary>The smallest creature, a wolf, one that flies and the largest on the rug; then a look round.</summary>
    private void DrawRoom()
    {
        var cards = new Cards(5, 300, 650);
        using var room = new SimulatedRoom();
        using var stage = new BattleStage(graphics.Figures);
        var meadow = new SceneryPlan(StagePlace.Meadow, isNight: false, CameraPose.Duel);
        var cast = Species.All.Select(species => (species, actor: figures.Creature(species, detail: FigureStore.Map))).ToList();
        var bySize = cast.OrderBy(one => one.actor.Figure.Shape.Max.Y).Select(one => one.species).ToList();
        room.Look(new Vector2(0, 13));
        foreach (var species in (Species[])[bySize[0], Species.All[0], bySize.Last(one => one.Gait == Gait.Flyer), bySize[^1]])
        {
            var actor = figures.Creature(species);
            float height = actor.Figure.Shape.Max.Y * PlacedObject.Scale;
            stage.Show(meadow);
            stage.ShowInRoom(stage.Enter(actor, Role.Opponent), room.Camera, new(-.25f, 0, .45f), new(.4f, 0, -1), PlacedObject.Scale);
            for (int frame = 0; frame < 150; frame++)
                stage.Update(1 / 60f);
            Take($"{species.Name}, {height:0.00} m", stage);
        }
        room.Look(new Vector2(0, -13));
        foreach (float turn in (float[])[0, 20, 45, 105, 190, -50])
        {
            room.Look(new Vector2(turn, 0));
            Take("", null);
            room.Look(new Vector2(-turn, 0));
        }
        cards.Save(PathOf("room"));

        void Take(string name, BattleStage? fight)
        {
            window.Picture.Clear();
            SpinWait.SpinUntil(() => room.TryDrawPicture(window.Picture, room.Camera));
            fight?.Draw(window.Picture);
            cards.Add(window.Picture.Read(), name, SKColors.Black);
        }
    }

    private string PathOf(string sheet) => Path.Combine(folder, $"{sheet}.png");
}
