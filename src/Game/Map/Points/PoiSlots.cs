namespace Vornhollow.Game;

/// <summary>
/// Which slots of a tile hold one type of point; all others hold creatures. Every player's map is made
/// from these numbers, so they never change.
/// </summary>
public class PoiSlots
{
    private static readonly PoiSlots[] rows = [.. Table.Load<PoiSlots>("point-slots")];
    private static readonly Dictionary<int, PoiSlots> inUpperworld = Index(row => row.upperworld),
        inUnderworld = Index(row => row.underworld);

    public PoiType poiType = PoiType.Enemy;
    public PoiNpcType role;
    public bool forLiveEvent; // the running event's own point stands here
    public int[] upperworld = [],
        underworld = [];

    public static PoiSlots? Find(int slot, bool darkTheme) => (darkTheme ? inUnderworld : inUpperworld).GetValueOrDefault(slot);

    private static Dictionary<int, PoiSlots> Index(Func<PoiSlots, int[]> slotsOf) =>
        rows.SelectMany(row => slotsOf(row).Select(slot => (slot, row))).ToDictionary();
}
