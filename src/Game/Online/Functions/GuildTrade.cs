namespace Vornhollow.Game;

/// <summary>What the members of a guild offer each other.</summary>
public class GuildTrade
{
    public List<TradeItem>? items;
    public int version;
}

/// <summary>One offer at the guild's trader.</summary>
public record class TradeItem
{
    public int id,
        amount,
        crafted,
        rarity,
        perkType;
    public float perkDelta;
    public string sellerId = "",
        sellerName = "";
    public int color0,
        color1,
        color2,
        decal;
    public string uuid = "";
}
