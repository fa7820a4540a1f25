namespace Vornhollow.Game;

/// <summary>How far each achievement has come.</summary>
public class AchievementsControllerSaveData
{
    public List<AchievementProgressSaveData>? progress;

    /// <summary>The save is older than the achievement for making a friend, so the friends list has to be asked once.</summary>
    public bool addFriendMigrationNeeded;
}

/// <summary>How far one achievement has come.</summary>
public class AchievementProgressSaveData
{
    public int id;
    public double progressUnified;
}
