namespace Vornhollow.Game;

public partial class MapController { public void UpdatePlayerModel() { } }
