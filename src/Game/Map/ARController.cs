namespace Vornhollow.Game;

/// <summary>Fights seen through the camera. A desktop has none to point at the street, so there is nothing to do.</summary>
public class ARController : Controller;
