using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The window and the renderers that map, battle and screens share.</summary>
public sealed partial class Graphics
{
    public Graphics(Window window, FigureStore figures)
    {
        Window = window;
        Things = new ThingRenderer(figures);
        DioramaThings = new ThingRenderer(figures);
        Studio = new Studio(new FigureRenderer());
        ThingStudio = new ThingStudio(new ThingRenderer(figures));
    }

    public Window Window { get; }

    /// <summary>Sun and light are those of whoever drew last: set them before drawing.</summary>
    public FigureRenderer Figures { get; } = new();

    public ThingRenderer Things { get; }

    /// <summary>Takes pictures of figures for the interface, always in the same light.</summary>
    public Studio Studio { get; }

    public ThingStudio ThingStudio { get; }
}
