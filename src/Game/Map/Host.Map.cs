using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>What the map needs from outside.</summary>
public partial class Host
{
    public required ITileSource Tiles { get; set; }
    public required IWeatherService Weather { get; set; }

    public SimulatedPhone Phone => field ??= new SimulatedPhone(Store);
    public ILocationService Location => Phone;
    public IStepCounter Steps => Phone.Steps;
}
