namespace Vornhollow.Game;

/// <summary>What the player has claimed in his guild. The guild itself is read from the backend at every start.</summary>
public class GuildControllerSaveData
{
    public string? activeGuildId;
    public int activeGuildJoinedBoardIdx;
    public List<BoardChallengeSaveData>? activeBoardContribution;
    public List<BoardClaimSaveData>? boardClaims;
    public long guildShopUnlockTS;
    public int extraItemSellSlots;
    public List<FormerGuildSaveData>? formerGuilds;
    public int owedSlots;
    public SlotOrder? slotOrder;
    public string? account;

    public bool ShouldSerializeactiveBoardContribution() => activeBoardContribution is { Count: > 0 };

    public bool ShouldSerializeboardClaims() => boardClaims is { Count: > 0 };

    public bool ShouldSerializeformerGuilds() => formerGuilds is { Count: > 0 };
}

/// <summary>Places that the guild has been asked for: its new total, and what they cost the player in gems or owed places.</summary>
public class SlotOrder
{
    public int total,
        gems,
        owed;
}

/// <summary>What the player had claimed in a guild when he left it, or went to another world.</summary>
public class FormerGuildSaveData
{
    public string? id;
    public List<BoardChallenge> activeBoardContribution = [];
    public List<BoardClaim> boardClaims = [];

    /// <summary>None in saves of version 1.2 and before.</summary>
    public string? account;

    /// <summary>Only where he is a member still.</summary>
    public int? joinedBoardIdx;
}

/// <summary>A <see cref="BoardChallenge"/> between sessions.</summary>
public class BoardChallengeSaveData
{
    public int board,
        id;
    public bool claimed;
}

/// <summary>A <see cref="BoardClaim"/> between sessions.</summary>
public class BoardClaimSaveData
{
    public int id,
        challengesClaimed;
    public bool claimed;
}
