namespace Vornhollow.Game;

/// <summary>What a guild has bought for itself.</summary>
public class GuildGeneral
{
    public int extraMemberSlots,
        version;
}
