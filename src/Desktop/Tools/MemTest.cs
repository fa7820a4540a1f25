using Vornhollow.Figures;

namespace Vornhollow.Desktop;

/// <summary>Shows what creatures cost in memory: A loads one and holds it, B destroys the last, C unloads those no longer used.</summary>
public sealed class MemTest(GameController gameController) : Tool(gameController)
{
    private const int Across = 4;

    // A store for each, because a store only lets go of all its models at once.
    private readonly Stack<FigureStore> held = [];
    private readonly List<FigureStore> unused = [];
    private readonly Label legend = new()
    {
        At = Anchor.Fill,
        Inset = new Edges(20, 20, 20, 40),
        Align = new Vector2(.5f, 1),
        TextSize = 30,
    };

    public Meadow Meadow { get; } = new(gameController.host) { Camera = new Camera(new(0, 9, -17), new(0, 0, 7), .8f, 1, 200) };

    public int UnusedCount => unused.Count;

    protected override void OnCreate() => gameController.host.StartsWithoutMap = true;

    protected override IEnumerator<Wait> Play()
    {
        gameController.host.View = Meadow;
        gameController.hudVC.Add(legend);
        FPSDisplay.Switch(gameController);
        while (true)
        {
            legend.Text = $"{held.Count} held, {unused.Count} unused\nA  load a creature\nB  destroy the last\nC  unload the unused";
            yield return Wait.Frame;
        }
    }

    protected override void OnFixedStep()
    {
        base.OnFixedStep();
        if (Scene.Input.WasPressed(Key.A))
            Load();
        if (Scene.Input.WasPressed(Key.B) && held.TryPop(out var last))
        {
            Meadow.Actors.RemoveAt(held.Count);
            unused.Add(last);
        }
        if (Scene.Input.WasPressed(Key.C))
            Unload();
    }

    private void Load()
    {
        var store = new FigureStore();
        var actor = store.Creature(held.Count % Species.All.Length);
        actor.Place = new Vector3((held.Count % Across - (Across - 1) / 2f) * 1.6f, 0, held.Count / Across * 3);
        actor.Turn = Studio.Facing(20);
        held.Push(store);
        Meadow.Actors.Add(actor);
    }

    private void Unload()
    {
        unused.ForEach(store => store.Clear());
        unused.Clear();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }
}
