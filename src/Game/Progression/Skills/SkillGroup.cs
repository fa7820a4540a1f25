namespace Vornhollow.Game;

/// <summary>A section of the skills screen: a row of skillGroups.json.</summary>
public class SkillGroup
{
    public string titleTerm = "";

    /// <summary>The frame around the symbols of its skills.</summary>
    public string look = "common";
    public SkillType[] skills = [];
}
