namespace Vornhollow.Game;

public partial class Hud
{
    public HudIntro intro = null!;
}
