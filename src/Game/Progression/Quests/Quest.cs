namespace Vornhollow.Game;

/// <summary>A side quest or story step in progress, or the copy of a challenge that the arrow follows.</summary>
public class Quest
{
    public int questConfigId;
    public int senderNpcId;

    /// <summary>The target is reached; a story step now leads back to its sender.</summary>
    public bool back;

    /// <summary>A person, item, creature, interaction or creature quality, as the template's target type says.</summary>
    public int targetId;
    public int targetAmount;
    public Coordinates? targetCoord;
    public SafeInt currentAmount = new(0);

    /// <summary>0 for side quests and challenges.</summary>
    public int mainQuestId;
    public bool mainQuestStarted;
    public bool isChallenge,
        isMonthlyChallenge,
        isGuildChallenge;
    public string monthlyChallengeMonth = "";

    /// <summary>Server time; 0 for what does not end.</summary>
    public long expireTime;

    public bool IsStoryStep => mainQuestId > 0;

    /// <summary>A story step that its sender has yet to hand out. It has no target, whatever its template number says.</summary>
    public bool IsWaitingForStart => IsStoryStep && !mainQuestStarted;

    public bool IsTargetReached => targetAmount > 0 && currentAmount.GetValue() >= targetAmount;

    /// <summary>Its reward waits on the quests screen; a story step ends at its sender.</summary>
    public bool IsClaimable => !IsStoryStep && (back || IsTargetReached);

    public float Progress => targetAmount > 0 ? Math.Clamp(currentAmount.GetValue() / (float)targetAmount, 0, 1) : 0;
}

/// <summary>A quest together with its template or its story step, as the rows of the quests hub need it.</summary>
public class QuestsItem
{
    public required Quest quest;
    public QuestConfig? questConfig;
    public MainQuestConfig? mainQuestConfig;
}
