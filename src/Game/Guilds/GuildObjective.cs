namespace Vornhollow.Game;

/// <summary>A row of guildObjectives.json: the words and the symbol of one type of challenge.</summary>
public class GuildObjective : ICheckedRow
{
    private const string Unknown = "???";

    private static readonly Lazy<List<GuildObjective>> all = new(() => Table.Load<GuildObjective>("guildObjectives"));

    public ChallengeBoardType type;

    /// <summary>Under "ChallengeObjectives/". A quality or a weapon is added to it where the type has one.</summary>
    public string term = "";
    public string icon = "";

    public static string GetTitle(GuildChallenge challenge, GameController gameController) =>
        Of(challenge)?.TermFor(challenge.kind) is { } term
            ? ChallengeObjectiveText.Format(
                term,
                challenge.goal,
                NumUtil.Format(challenge.goal),
                CreatureOf(challenge, gameController)?.GetDisplayName()
            )
            : Unknown;

    public static string GetSprite(GuildChallenge challenge, GameController gameController) =>
        CreatureOf(challenge, gameController)?.iconResPath ?? SpritePath.Icon(Of(challenge)?.icon ?? "help", "cream", "brassLight");

    public void Check(RowErrors errors)
    {
        if (!Texts.Has(TermFor(0)!))
            errors.Add($"{type} has no objective: add {TermFor(0)} to English.json");
    }

    private static GuildObjective? Of(GuildChallenge challenge) => all.Value.Find(objective => objective.type == challenge.type);

    private static EnemyConfig? CreatureOf(GuildChallenge challenge, GameController gameController) =>
        challenge.type is ChallengeBoardType.KillSpecificEnemy or ChallengeBoardType.UseCompanion
            ? gameController.enemyController.GetEnemyConfig((EnemyId)challenge.kind)
            : null;

    private string? TermFor(int kind) =>
        type switch
        {
            ChallengeBoardType.KillEnemiesOfQuality => $"ChallengeObjectives/{term}{(kind is >= 0 and <= 3 ? kind : 0)}",
            ChallengeBoardType.WeaponTypeKills => (ItemType)kind is >= ItemType.Bow and <= ItemType.Wand
                ? $"ChallengeObjectives/{term}{(ItemType)kind}"
                : null,
            _ => $"ChallengeObjectives/{term}",
        };
}
