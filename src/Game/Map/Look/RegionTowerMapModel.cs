using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The tower in the middle of a tile, which grows with its level.</summary>
public sealed class RegionTowerMapModel(Vector3 position)
{
    public const float Radius = 14;

    private const float RuinHeight = 9;

    public RegionTowerData towerInfo = null!;

    private Thing model = RegionTowers.Find(0);
    private string levelLabel = "";

    public Vector3 Position => position;

    public bool IsOnIslet { get; init; }

    /// <param name="data">None while nothing is known of the tower.</param>
    public void TowerDataUpdated(string id, RegionTowerData? data)
    {
        towerInfo = data ?? new RegionTowerData { id = id, level = 1 };
        levelLabel = data?.level.ToString() ?? "?";
        model = RegionTowers.Find(towerInfo.level - 1);
    }

    internal void Show(MapPicture picture)
    {
        int storeys = Math.Clamp(towerInfo.level - 1, 0, RegionTowers.HighestLevel);
        float height = storeys == 0 ? RuinHeight : 16.5f + 2.5f * storeys;
        if (IsOnIslet)
            picture.AddIslet(position);
        picture.Add(new PlacedThing(model, position));
        picture.Add(new PlacedThing(Markers.RingOf(model.Purpose), position, Size: model.MapSize / 6));
        picture.Add(new Sign(levelLabel, position + Vector3.UnitY * (height + 4), 8));
        picture.AllowTap(this, position, Radius * 0.7f, height);
    }
}
