namespace Vornhollow.Desktop;

/// <summary>What may follow --tool. Each is a class of the same name.</summary>
public enum ToolName
{
    ScreenshotGenerator,
    HorseScreenshotGenerator,
    NewEnemiesCircle,
    RecordBattle,
    RecordCharactersCamera,
    RecordRotateCamera,
    RecordWalkStraight,
    RecordSettlement,
    MemTest,
}
