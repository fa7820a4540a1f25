namespace Vornhollow.Game;

public partial class ConfigController { public bool featureLiveEventsEnabled = true; }
