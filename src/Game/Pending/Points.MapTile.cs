namespace Vornhollow.Game;

public partial class MapController
{
    private static int? TravelRange => null;
    private void LoadCooldowns(MapControllerSaveData? data) { }
    private void SaveCooldowns(MapControllerSaveData data) { }
    public void OnPOISelected(POI poi) { }
}

public partial class MapTile
{
    public readonly List<POI> spawnedPOIs = [];
    public bool spawnedAllPois = true;
    public void UpdatePOIs() => UpdateDecorationPOIs();
    public void RemovePOIs() { }
    private static Vector3 RandomPointAround(Vector3 position, float maxOffset, MTRandom random) => position + new Vector3(random.Next(-maxOffset, maxOffset), 0, random.Next(-maxOffset, maxOffset));
}
