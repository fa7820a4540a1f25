namespace Vornhollow.Game;

/// <summary>A portal that a member has opened for his guild.</summary>
public record class GuildPortal
{
    public string ownerId = "",
        ownerName = "",
        streetName = "";
    public double lat,
        lon;
    public long expireTs;
    public string name = "",
        uuid = "";

    /// <summary>Its own name, or that of the member who has opened it.</summary>
    public string GetDisplayName() => string.IsNullOrEmpty(name) ? StringUtil.PlayerName(ownerName) : name;

    public bool IsOnTheMap() => Math.Abs(lat) <= 85 && Math.Abs(lon) <= 180;
}

/// <summary>All open portals of a guild.</summary>
public class GuildPortals
{
    public List<GuildPortal>? activePortals;
    public int version;
}
