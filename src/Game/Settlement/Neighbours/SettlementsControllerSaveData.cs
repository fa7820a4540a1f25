namespace Vornhollow.Game;

/// <summary>When the neighbours were last drawn. They themselves have an entry of their own in the store.</summary>
public class SettlementsControllerSaveData
{
    public long lastRefresh;
}
