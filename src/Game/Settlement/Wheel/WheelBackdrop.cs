namespace Vornhollow.Game;

/// <summary>The land of the shown world behind the wheel, without a frame: it fills the window.</summary>
public class WheelBackdrop : Diorama;
