namespace Vornhollow.Game;

/// <summary>One of the named people of the map. Their figure goes by the same id.</summary>
public class MapNpcConfig
{
    public int id;
    public Gender gender;
    public bool randonNpc = true; // may stand at ordinary points
    public bool child;
    public bool mainQuestNpc;
    public bool isUnderworldNpc;
    public float dialogScale = 0.9f;

    public string name => Texts.Get($"Quests/NpcName{id}");
}

public enum Gender
{
    Male = 0,
    Female = 1,
}
