namespace Vornhollow.Engine;

/// <summary>
/// All components that want to hear of one moment of the frame, in the order in which they were switched on. Whoever
/// is added meanwhile hears of it from the next time on; whoever is switched off drops out at once.
/// </summary>
internal sealed class Listeners(Scene scene, Action<Component> hook)
{
    private readonly List<(Component Component, int Turn)> listeners = [];

    public void Add(Component component) => listeners.Add((component, component.Turn));

    public void TellAll()
    {
        int count = listeners.Count,
            kept = 0;
        for (int i = 0; i < count; i++)
        {
            var listener = listeners[i];
            if (listener.Component.Turn != listener.Turn)
                continue;
            listeners[kept++] = listener;
            scene.Tell(listener.Component, hook);
        }
        listeners.RemoveRange(kept, count - kept);
    }

    /// <summary>For a moment that comes only once: tells newcomers as well, and then forgets all.</summary>
    public void TellOnce()
    {
        for (int i = 0; i < listeners.Count; i++)
            if (listeners[i].Component.Turn == listeners[i].Turn)
                scene.Tell(listeners[i].Component, hook);
        listeners.Clear();
    }
}
