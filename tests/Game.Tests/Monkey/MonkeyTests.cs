namespace Vornhollow.Game.Tests;

public class MonkeyTests
{
    private const long NewYear2026 = 1_767_268_800;
    private const int ActionsOfALife = 1000;

    [TestCase(1, 300)]
    [TestCase(2, 300)]
    public void TheGameSurvivesAMonkey(int seed, int actions)
    {
        using var monkey = Make(seed, []);
        Assert.That(TryToBreak(monkey, actions), Is.Null);
        Assert.That(monkey.Seen, Has.Count.GreaterThan(10), "It has hardly got anywhere");
    }

    /// <summary>MONKEY_SEED is that of the first life, MONKEY_ACTIONS the sum of all. A fault ends only its life.</summary>
    [Test, Explicit("Takes minutes")]
    public void ManyLives()
    {
        var (seen, habits, faults) = (new HashSet<Type>(), new Dictionary<string, int>(), 0);
        for (int seed = Setting("MONKEY_SEED", 100), done = 0; done < Setting("MONKEY_ACTIONS", 100_000); seed++)
        {
            using var monkey = Make(seed, habits);
            string? fault = TryToBreak(monkey, ActionsOfALife);
            faults += fault == null ? 0 : 1;
            done += Math.Max(1, monkey.Actions);
            var found = monkey.Seen.Where(seen.Add).Select(screen => screen.Name).ToList();
            TestContext.Progress.WriteLine($"Seed {seed}, {done} actions. New: {string.Join(' ', found)}\n{fault}".TrimEnd());
        }

        var screens = typeof(ViewController)
            .Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ViewController)) && !type.IsAbstract);
        TestContext.Progress.WriteLine($"Never reached: {string.Join(' ', screens.Except(seen).Select(screen => screen.Name).Order())}");
        Assert.That(faults, Is.Zero);
    }

    /// <summary>
    /// Of eight lives two are a new player's, one has a full bag, one hostile rows in its save, and one gets them from the backend. The
    /// seed also chooses the land and the day, and with it season and event.
    /// </summary>
    private static Monkey Make(int seed, Dictionary<string, int> habits)
    {
        string? save = (seed % 8) switch
        {
            1 or 5 => null,
            3 => Nonsense.All[seed / 8 % Nonsense.All.Length].InEveryListOf(RichGame.Save),
            6 => RichGame.WithFullBag(),
            _ => RichGame.Save,
        };
        long day = NewYear2026 + (134 + seed * 37L % 230) * TimeUtil.SecondsPerDay;
        return new(seed, day, save, hasTowns: seed % 16 == 0) { Habits = habits, IsLiedTo = seed % 8 == 7 };
    }

    private static string? TryToBreak(Monkey monkey, int actions)
    {
        try
        {
            monkey.Play(actions);
            return null;
        }
        catch (Exception e)
        {
            return $"FAULT {e}\n{monkey.Trail}";
        }
    }

    private static int Setting(string name, int usual) => int.TryParse(Environment.GetEnvironmentVariable(name), out int set) ? set : usual;
}
