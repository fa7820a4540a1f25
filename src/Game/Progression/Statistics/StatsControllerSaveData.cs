namespace Vornhollow.Game;

/// <summary>The statistics as they are kept between sessions.</summary>
public class StatsControllerSaveData
{
    public List<StatSaveData>? stats;
}

/// <summary>One statistic in the save; <see cref="id"/> is its <see cref="StatType"/>.</summary>
public class StatSaveData
{
    public int id,
        amount;
    public float floatAmount;
}
