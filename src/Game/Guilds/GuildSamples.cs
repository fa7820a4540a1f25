namespace Vornhollow.Game;

/// <summary>Made-up guilds, members and challenges for the gallery.</summary>
static class GuildSamples
{
    public const string LongestName = "Wilhelmina von Wolkenburg",
        NameWithTag = "<size=99>x";

    public static GuildProfile Profile =>
        new(
            "Wardens of the Windmills",
            "We walk every day, whatever the weather, and share what we find. Newcomers are welcome: say hello, take what you need from the shelf and help us with the board. Nobody is left behind on the road.",
            IsLocked: true,
            BadgeIdx: 4,
            BadgeFgIdx: 10,
            BadgeBgIdx: 0
        );

    public static List<GuildInfo> Guilds =>
        [
            .. new[]
            {
                Profile.Name,
                "Night Owls",
                NameWithTag,
                "The Iron Boars",
                "Moonlit Path",
                "Oak and Anvil",
                "Stag Hunters",
                "Ember Watch",
                "Last Lantern",
            }.Select(
                (name, i) =>
                    new GuildInfo
                    {
                        id = name,
                        name = name,
                        members = 14 - i,
                        activity = 100 - 11 * i,
                        locked = i % 3 == 1 ? 1 : 0,
                        pendingApproval = i == 4 ? 1 : 0,
                        badgeIdx = i * 3 % 20,
                        badgeFgIdx = (10 + i * 4) % 20,
                        badgeBgIdx = i * 7 % 20,
                        score = 1240 / (i + 1),
                    }
            ),
        ];

    public static List<GuildChallenge> Challenges =>
        [
            Challenge(ChallengeBoardType.OpenChests, 14, 20),
            Challenge(ChallengeBoardType.UseCompanion, 0, 40, (int)EnemyId.ForestWolf),
            Challenge(ChallengeBoardType.CatchFish, 12, 12),
            Challenge(ChallengeBoardType.KillEnemies, 150, 150),
            Challenge(ChallengeBoardType.WeaponTypeKills, 9, 25, (int)ItemType.CrossBow, isSolo: true),
        ];

    public static List<GuildMember> GetMembers(GameController gameController)
    {
        var now = TimeUtil.GetDateTime(TimeUtil.GetServerUnixTime(gameController));
        return
        [
            Member("Odo", GuildMemberRole.Leader, now, gameController.playfabController.uid),
            Member(LongestName, GuildMemberRole.CoLeader, now.AddHours(-3)),
            Member(NameWithTag, GuildMemberRole.Member, now.AddDays(-12)),
            Member("Maren Thistlewood", GuildMemberRole.Member, default),
        ];

        static GuildMember Member(string name, GuildMemberRole role, DateTime lastLogin, string id = "somebody") =>
            new()
            {
                id = id,
                name = name,
                guildMemberRole = role,
                lastLogin = lastLogin,
            };
    }

    private static GuildChallenge Challenge(ChallengeBoardType type, int amount, int goal, int kind = 0, bool isSolo = false) =>
        new()
        {
            type = type,
            kind = kind,
            amount = amount,
            goal = goal,
            soloMission = isSolo,
            contributors =
                amount == 0
                    ? []
                    : [new() { name = NameWithTag, score = 2 }, new() { name = LongestName, score = amount - 3 }, new() { score = 1 }],
        };
}
