namespace Vornhollow.Engine;

/// <summary>Makes nodes by path. Their templates are read or made on other threads and handed over between two frames.</summary>
/// <param name="findTemplate">Runs on any thread; none if there is no such thing. What it answers makes one node on the scene's
/// thread.</param>
public sealed class NodeLoader(Func<string, Func<Node>?> findTemplate)
{
    /// <summary>Hands over a node, or none. It sleeps until the receiver adds it to the scene; answering false destroys it.</summary>
    public LoadHandle Load(string path, Func<Node?, bool> received)
    {
        var handle = new LoadHandle();
        Load(path, received, handle);
        return handle;
    }

    private async void Load(string path, Func<Node?, bool> received, LoadHandle handle)
    {
        Node? node = null;
        bool isKept = false;
        try
        {
            // Never inside the call, however fast it is: the caller keeps the handle first.
            var template = await Task.Run(() => findTemplate(path))
                .ConfigureAwait(ConfigureAwaitOptions.ContinueOnCapturedContext | ConfigureAwaitOptions.ForceYielding);
            if (handle.IsCancelled)
                return;
            if (template == null)
                Log.Error($"[Resources] Failed to load resource: {path}");
            node = template?.Invoke();
            isKept = received(node);
        }
        finally
        {
            if (!isKept)
                node?.Destroy();
            handle.MarkDone();
        }
    }
}
