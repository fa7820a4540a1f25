using System.Reflection;

namespace Vornhollow.Game;

/// <summary>The hub: the one place where controllers and screens find each other.</summary>
public partial class GameController(Host host) : Component
{
    public readonly Host host = host;
    public Hud hudVC = null!;
    public Node mapNode = null!, battleNode = null!;
    public int unitSystemOverride;      // 0 follows the computer, 1 metric, 2 imperial

    /// <summary>The hub of the scene that was composed last. Only for widgets, which are made without arguments.</summary>
    public static GameController Current { get; internal set; } = null!;

    protected override void OnStart()
    {
        foreach (var controller in Node.FindAll<Controller>())
            controller.GetType().GetMethod("LoadSaveGame", BindingFlags.Instance | BindingFlags.Public)?.Invoke(controller, [null]);
    }

    protected override void OnDestroy() => host.Canvas.Remove(hudVC);

    public void Save(bool async = true)
    {
    }
}
