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

    public bool IsOnTheMap() => Math.Abs(lat) <= 85 && Math.Abs(lon) <= 180;
}

/// <summary>All open portals of a guild.</summary>
public class GuildPortals
{
    public List<GuildPortal>? activePortals;
    public int version;
}
