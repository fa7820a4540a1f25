using System.Collections.Concurrent;

namespace Vornhollow.Game.Tests;

/// <summary>Listens to the logged errors while it lives. That the store has failed on order does not count.</summary>
public sealed class ErrorLog : StringWriter
{
    private const string OrderedMishap = "OnPurchasesFetchFailed";

    private readonly TextWriter before = Console.Error;
    private readonly ConcurrentQueue<string> lines = [];

    public ErrorLog() => Console.SetError(this);

    public override void WriteLine(string? line)
    {
        if (line != null && !line.Contains(OrderedMishap))
            lines.Enqueue(line);
    }

    /// <param name="forgivesComplaints">Then only logged exceptions count.</param>
    public void ThrowIfAny(bool forgivesComplaints)
    {
        while (lines.TryDequeue(out string? line))
            if (!forgivesComplaints || line.Contains("   at "))
                throw new InvalidOperationException($"Logged: {line}");
    }

    protected override void Dispose(bool disposing)
    {
        Console.SetError(before);
        base.Dispose(disposing);
    }
}
