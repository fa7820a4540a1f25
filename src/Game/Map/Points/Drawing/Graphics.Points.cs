namespace Vornhollow.Game;

public sealed partial class Graphics
{
    public SignBoard<POIRoot, PoiSign> Pins => field ??= new((row, sign) => row.Setup(sign));

    public SignBoard<POITargetIcon, PoiTarget> TargetIcons => field ??= new((row, target) => row.Setup(target));
}
