using System.Collections;

namespace Vornhollow.Game;

/// <summary>How a component waits for the backend.</summary>
public static class BackendCalls
{
    /// <summary>Exactly one of the two hears how the call ended, on the scene's thread, unless the asker is gone by then.</summary>
    public static void Ask<T>(this Component asker, Task<T> call, Action<T> answered, Action<BackendException>? failed = null) =>
        asker.Ask(call, () => answered(WithoutNullRows(call.Result)), failed);

    public static void Ask(this Component asker, Task call, Action? answered = null, Action<BackendException>? failed = null)
    {
        asker.Watch(Hear());

        async Task Hear()
        {
            try
            {
                await call;
            }
            catch (BackendException e)
            {
                if (asker.IsDestroyed)
                    return;
                if (failed != null)
                    failed(e);
                else
                    Log.Error($"[{asker.GetType().Name}] {e.Message}");
                return;
            }
            if (!asker.IsDestroyed)
                answered?.Invoke();
        }
    }

    /// <summary>For answers that come as lists of records; those that come as text go through <see cref="ForeignJson"/>.</summary>
    public static T WithoutNullRows<T>(T answer)
    {
        if (answer is IList rows)
            while (rows.IndexOf(null) is >= 0 and var index)
                rows.RemoveAt(index);
        return answer;
    }
}
