using static Vornhollow.Game.ChallengeBoardType;

namespace Vornhollow.Services;

/// <summary>Draws the boards of shared goals, and counts what members do for them.</summary>
internal static class Boards
{
    public const int Challenges = GuildController.ChallengeBoardCount,
        SoloShare = 3;

    private const int Solos = 2,
        MostBoards = 1_000_000;
    private const double GrowthPerBoard = .05,
        MostGrowth = 3;

    /// <summary>By quality: the rarer the creature, the fewer are asked for.</summary>
    private static readonly double[] shareOfQuality = [1, .4, .1, .05];

    private static readonly Lazy<List<Row>> rows = new(() => Table.Load<Row>("guildChallenges"));

    private static readonly Lazy<List<EnemyConfig>> creatures = new(() =>
        Table
            .Load<EnemyConfig>("creatures")
            .FindAll(creature => creature is { theme: not MapTheme.Underworld, enemyQuality: <= EnemyQuality.Rare })
    );

    private static readonly ItemType[] weapons =
    [
        .. Enum.GetValues<ItemType>().Where(type => type is <= ItemType.Wand and not (ItemType.Quiver or ItemType.Book or ItemType.Orb)),
    ];

    public static bool IsDone(GuildChallenge challenge) => challenge.amount >= challenge.goal;

    /// <summary>No type comes twice, because a progress call names no position.</summary>
    public static GuildChallenges Draw(string guildId, int number)
    {
        var draws = new Draws(guildId, "board", number);
        var drawn = rows.Value.Where(row => row.firstBoard <= number).OrderBy(_ => draws.Share()).Take(Challenges).ToList();
        var solos = drawn.Where(row => row.mayBeSolo).OrderBy(_ => draws.Share()).Take(Solos).ToList();
        double growth = Math.Min(MostGrowth, 1 + GrowthPerBoard * (number - 1));
        return new()
        {
            boardIdx = number,
            challenges = drawn.ConvertAll(row =>
            {
                var (kind, share) = DrawKind(row.type, draws);
                bool isSolo = solos.Contains(row);
                int goal = Math.Max(1, (int)Math.Round(row.goal * growth * share / (isSolo ? SoloShare : 1)));
                return new GuildChallenge
                {
                    type = row.type,
                    kind = kind,
                    goal = goal,
                    soloMission = isSolo,
                    contributors = [],
                };
            }),
        };
    }

    /// <summary>A board whose goals are all done gives way to the next, and one that has lost them is drawn again.</summary>
    public static GuildChallenges WithOpenGoal(string guildId, GuildChallenges board)
    {
        var goals = board.challenges ?? [];
        int number = Math.Clamp(board.boardIdx, 1, MostBoards);
        return goals.TrueForAll(IsDone) ? Draw(guildId, goals.Count == 0 ? number : number + 1) : board;
    }

    /// <summary>With the last goal of a board the next one begins.</summary>
    public static void Contribute(Guild guild, GuildChallenge challenge, string playerId, string name, int amount)
    {
        if (IsDone(challenge) || amount <= 0)
            return;
        var contributors = challenge.contributors!;
        if (contributors.Find(known => known.userId == playerId) is not { } own)
            contributors.Add(own = new() { userId = playerId });
        own.name = name;
        own.score += Math.Min(amount, challenge.goal - (challenge.soloMission ? own.score : challenge.amount));
        challenge.amount = challenge.soloMission ? contributors.Max(who => who.score) : contributors.Sum(who => who.score);
        guild.board = WithOpenGoal(guild.id, guild.board);
    }

    private static (int Kind, double ShareOfGoal) DrawKind(ChallengeBoardType type, Draws draws)
    {
        switch (type)
        {
            case KillSpecificEnemy or UseCompanion:
                var creature = draws.Pick(creatures.Value);
                return ((int)creature.id, shareOfQuality[(int)creature.enemyQuality]);
            case KillEnemiesOfQuality:
                int quality = draws.Between(0, shareOfQuality.Length - 1);
                return (quality, shareOfQuality[quality]);
            case WeaponTypeKills:
                return ((int)draws.Pick(weapons), 1);
            default:
                return (0, 1);
        }
    }

    /// <summary>A row of guildChallenges.json. Its goal is that of the first board.</summary>
    private sealed record Row(ChallengeBoardType type, int goal, bool mayBeSolo, int firstBoard) : ICheckedRow
    {
        public void Check(RowErrors errors)
        {
            if (type is < 0 or >= TotalChallengesCount || goal < 1 || firstBoard < 1)
                errors.Add($"{type} must be a kind of challenge, with a goal and a first board of 1 or more");
        }
    }
}
