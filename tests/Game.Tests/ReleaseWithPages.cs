namespace Vornhollow.Game.Tests;

/// <summary>Until it is disposed of, the game is a release that has every page, address and invitation.</summary>
sealed class ReleaseWithPages : IDisposable
{
    private readonly BuildSettings settings = BuildSettings.Current;

    public ReleaseWithPages() => BuildSettings.Current = settings.WithExamplePages();

    public void Dispose() => BuildSettings.Current = settings;
}
