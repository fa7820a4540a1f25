namespace Vornhollow.Desktop;

/// <summary>A row of tools.json. Each tool reads only the members it needs.</summary>
public sealed class ToolSettings : ICheckedRow
{
    public ToolName tool;

    /// <summary>A generator begins after this place in its list: -1 for all.</summary>
    public int enemyId = -1;

    /// <summary>Where a recorder begins, and where one that moves ends.</summary>
    public Coordinates? startCoord,
        endCoord;

    /// <summary>The share of the way that is covered in a second.</summary>
    public float timeMultiplier;

    public List<Outfit> outfits = [];
    public List<Plot> buildings = [];

    public static ToolSettings Of(ToolName tool) =>
        Table.Load<ToolSettings>("tools").Find(row => row.tool == tool)
        ?? throw new ContentException("tools.json", 1, $"{tool} has no row");

    public void Check(RowErrors errors)
    {
        bool moves = tool is ToolName.RecordRotateCamera or ToolName.RecordWalkStraight,
            dresses = tool is ToolName.RecordBattle or ToolName.RecordCharactersCamera;
        if (enemyId < -1)
            errors.Add($"{tool} cannot begin after {enemyId}; -1 takes all");
        if (startCoord == null && (moves || dresses || tool == ToolName.RecordSettlement))
            errors.Add($"{tool} needs a startCoord");
        if (endCoord == null && moves)
            errors.Add($"{tool} needs an endCoord");
        if (outfits.Count == 0 && dresses)
            errors.Add($"{tool} needs an outfit");
    }

    /// <summary>A building, so many metres from the town hall.</summary>
    public sealed record Plot(BuildingId building, float east, float north, int rot);
}
