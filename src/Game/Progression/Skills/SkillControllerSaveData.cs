namespace Vornhollow.Game;

/// <summary>Skill levels and unspent points, as they are kept between sessions.</summary>
public class SkillControllerSaveData
{
    public List<SkillSaveData>? skills;
    public int skillPointsRemaining;
}

/// <summary>One skill in the save; <see cref="type"/> is its <see cref="SkillType"/>.</summary>
public class SkillSaveData
{
    public int type,
        level;
}
