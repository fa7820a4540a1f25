using Vornhollow.Arena;
using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The window and the renderers that map, battle and screens share.</summary>
public sealed class Graphics
{
    private const long BytesBetweenTidyings = 48 << 20;

    private readonly FigureStore store;
    private readonly SpriteShelf? sprites;
    private readonly ThingRenderer studioThings;
    private BattlePreview? preview;
    private long bytesWhenTidy;

    public Graphics(Window window, FigureStore figures, SpriteShelf? sprites = null)
    {
        store = figures;
        this.sprites = sprites;
        studioThings = new ThingRenderer(figures);
        Window = window;
        Things = new ThingRenderer(figures);
        DioramaThings = new ThingRenderer(figures);
        Studio = new Studio(new FigureRenderer());
        ThingStudio = new ThingStudio(studioThings);
    }

    public Window Window { get; }

    /// <summary>Sun and light are those of whoever drew last: set them before drawing.</summary>
    public FigureRenderer Figures { get; } = new();

    public ThingRenderer Things { get; }

    /// <summary>Takes pictures of figures for the interface, always in the same light.</summary>
    public Studio Studio { get; }

    public ThingStudio ThingStudio { get; }

    /// <summary>Draws the land. It is made when the map is first shown and serves every scene after that.</summary>
    public WorldRenderer World => field ??= new WorldRenderer();

    public SignBoard<POIRoot, PoiSign> Pins => field ??= new((row, sign) => row.Setup(sign));

    public SignBoard<POITargetIcon, PoiTarget> TargetIcons => field ??= new((row, target) => row.Setup(target));
    public SignBoard<PlaceSymbol, string> PlaceSymbols => field ??= new((row, symbol) => row.Setup(symbol));

    public Shader HeroBackdrop => field ??= Shader.Load<HeroPreview>("heroBackdrop");

    /// <summary>For figures inside screens: always in daylight, whatever the weather on the map.</summary>
    public FigureRenderer PreviewFigures => field ??= new();

    public Shader LandBackdrop => field ??= Shader.Load<Diorama>("landBackdrop");

    public Shader InnBackdrop => field ??= Shader.Load<Diorama>("innBackdrop");

    /// <summary>Always in daylight, whatever the hour on the map.</summary>
    public FigureRenderer DioramaFigures => field ??= new FigureRenderer();

    public ThingRenderer DioramaThings { get; }

    /// <summary>Where fights take place, and screens show creatures.</summary>
    public PlaceShelf Places { get; } = new();

    public Shader Pond => field ??= Shader.Load<FishingPond>("pond");

    /// <summary>One for all screens that show creatures in their place, because its shaders take long to make.</summary>
    public BattlePreview Preview => preview ??= new BattlePreview(Figures);

    /// <summary>Once screens have left enough behind, gives it back to the system.</summary>
    public void TidyUpIfGrown()
    {
        if (Environment.WorkingSet > bytesWhenTidy + BytesBetweenTidyings)
            TidyUp();
    }

    /// <summary>
    /// Gives all that screens and fights have left behind back to the system. That takes a tenth of a second, so call it where the
    /// picture changes anyway.
    /// </summary>
    public void TidyUp()
    {
        store.FreeCard();
        foreach (var renderer in (ThingRenderer[])[Things, DioramaThings, studioThings])
            renderer.FreeCard();
        Studio.FreeCard();
        ThingStudio.FreeCard();
        preview?.FreeCard();
        sprites?.TidyUp();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // Pictures of the interface give their memory back only there.
        GC.WaitForPendingFinalizers();
        Window.ReleaseUnusedMemory();
        bytesWhenTidy = Environment.WorkingSet;
    }
}
