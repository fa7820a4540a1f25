namespace Vornhollow.Game;

public class RegionTowerControllerSaveData
{
}
