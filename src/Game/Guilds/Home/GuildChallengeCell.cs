namespace Vornhollow.Game;

/// <summary>One challenge of the board: how far it is, who has helped, and its reward or the way to a place that serves it.</summary>
public class GuildChallengeCell : GameWidget
{
    // As in the files of this row and of its lines.
    private const float FoldedHeight = 208,
        LineHeight = 36,
        RoomUnderLines = 12;
    private const float Dimmed = .55f;

    public Widget slot = null!,
        contributionsList = null!;
    public Image icon = null!,
        progressBar = null!;
    public Icon completedMark = null!,
        foldArrow = null!;
    public Label titleLabel = null!,
        progressBarText = null!,
        activeChallengeLabel = null!,
        topContributorLabel = null!;
    public QuestCompass compass = null!;
    public TrackButton trackButton = null!;
    public Button claimButton = null!,
        contributionsButton = null!;

    public GuildChallenge guildChallenge = null!;
    public BoardChallenge challengeContribution = null!;

    private GuildChallengeCellListener? listener;

    public static float HeightOf(GuildChallenge challenge, bool isUnfolded) =>
        FoldedHeight + (isUnfolded ? (1 + (challenge.contributors?.Count ?? 0)) * LineHeight + RoomUnderLines : 0);

    public void Setup(GuildChallenge challenge, BoardChallenge contribution, bool isUnfolded, GuildChallengeCellListener? listener)
    {
        guildChallenge = challenge;
        challengeContribution = contribution;
        this.listener = listener;
        bool isFinished = gameController.guildController.IsChallengeCompleted(challenge);
        int shown = Math.Min(challenge.amount, challenge.goal);
        string solo = challenge.soloMission ? StringUtil.Caption("General/Solo") : "";

        ResourcesUtil.LoadSpriteAsync(GuildObjective.GetSprite(challenge, gameController), icon);
        slot.Look = Theme.Look(
            isFinished ? "legendary"
            : challenge.soloMission ? "epic"
            : "rare"
        );
        titleLabel.Text = $"<color=orange>{contribution.id + 1}.</color> {solo}{GuildObjective.GetTitle(challenge, gameController)}";
        progressBar.Fill = isFinished ? 1 : shown / (float)Math.Max(1, challenge.goal);
        progressBar.Look = Theme.Look(isFinished ? "barReady" : "barExperience");
        progressBarText.Text = $"{StringUtil.Caption("General/Progress")}{shown}/{challenge.goal}";
        claimButton.Active = isFinished && !contribution.claimed;
        completedMark.Active = isFinished && contribution.claimed;
        slot.Alpha = completedMark.Active ? Dimmed : 1;
        ShowTracking(isFinished);
        ShowContributors(isUnfolded);
    }

    private void ShowTracking(bool isFinished)
    {
        var quest = isFinished ? null : gameController.guildController.GetTrackingQuestItem(guildChallenge)?.quest;
        compass.Active = trackButton.Active = quest != null;
        activeChallengeLabel.Active = !isFinished && quest == null;
        activeChallengeLabel.Text = Texts.Get(
            guildChallenge.soloMission ? "Guilds/GuildsChallengesActiveSoloChallenge" : "Guilds/GuildsChallengesActiveGroupChallenge"
        );
        if (quest == null)
            return;
        compass.Show(quest);
        trackButton.Setup(quest);
    }

    private void ShowContributors(bool isUnfolded)
    {
        var ranked = (guildChallenge.contributors ?? []).OrderByDescending(contributor => contributor.score).ToList();
        string best = guildChallenge.amount == 0 ? "-" : Texts.Quote(StringUtil.PlayerName(ranked.FirstOrDefault()?.name));
        topContributorLabel.Text = $"{StringUtil.Caption("Guilds/GuildsChallengesContributorsTop")}<color=orange>{best}</color>";
        foldArrow.Rotation = isUnfolded ? 180 : 0;
        contributionsList.Clear();
        if (!isUnfolded)
            return;

        AddLine().SetupHeader(hasContributors: ranked.Count > 0);
        foreach (var (idx, contributor) in ranked.Index())
            AddLine().Setup(idx, contributor);
    }

    private GuildChallengeContributionCell AddLine()
    {
        var line = ScreenLoader.Load<GuildChallengeContributionCell>();
        contributionsList.Add(line);
        return line;
    }

    private void OnClaimButtonPressed() => listener?.OnClaimPressed(this);

    private void OnContributionsButtonPressed() => listener?.OnContributionsPressed(this);

    [Sample]
    private void Finished() => Setup(GuildSamples.Challenges[2], new(), isUnfolded: false, null);

    [Sample]
    private void Claimed() => Setup(GuildSamples.Challenges[3], new() { claimed = true }, isUnfolded: false, null);
}

/// <summary>The screen that a <see cref="GuildChallengeCell"/> stands on.</summary>
public interface GuildChallengeCellListener
{
    void OnClaimPressed(GuildChallengeCell cell);
    void OnContributionsPressed(GuildChallengeCell cell);
}
