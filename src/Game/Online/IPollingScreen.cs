namespace Vornhollow.Game;

/// <summary>A screen that asks for shared data itself. While it is on the stack, the background leaves that data alone.</summary>
public interface IPollingScreen
{
    bool Polls(SharedData data);
}

public enum SharedData
{
    Chat,
    Portals,
    Board,
}
