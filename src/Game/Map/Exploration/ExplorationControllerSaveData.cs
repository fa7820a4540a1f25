namespace Vornhollow.Game;

/// <summary>The explorer's level and the places he has seen, between sessions.</summary>
public class ExplorationControllerSaveData
{
    public int level,
        points;
    public List<int>? claims;
}
