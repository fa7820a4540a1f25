namespace Vornhollow.Game;

/// <summary>A gift from the makers that waits on the backend.</summary>
public class CouponData
{
    public string? code;
    public List<CouponEntry>? content;
}

/// <summary>One kind of thing in a coupon.</summary>
public class CouponEntry
{
    public string? type;
    public int amount;
    public List<CouponItem>? items;
}

/// <summary>An item in a coupon.</summary>
public class CouponItem
{
    public int itemid,
        amount;
}
