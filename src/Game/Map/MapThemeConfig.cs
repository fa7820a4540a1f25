using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>The look of one region: a row of mapThemes.json. The lists name things of the scenery.</summary>
public class MapThemeConfig : ICheckedRow
{
    public MapTheme theme;
    public Vector4 fogColor;
    public string[] decorations = [],
        smallDecorations = [],
        roadEdgeDecorations = [],
        waterEdgeDecorations = [],
        waterDecorations = [];

    /// <summary>What lies along its border with the grassland.</summary>
    public string[] edgePieces = [];

    /// <summary>The colours of its ground, roads, water and houses, and its plants.</summary>
    public LandTheme Land =>
        theme switch
        {
            MapTheme.Underworld => LandTheme.Underworld,
            MapTheme.UpperworldSnow => LandTheme.Snow,
            MapTheme.UpperworldDesert => LandTheme.Desert,
            _ => LandTheme.Grassland,
        };

    public void Check(RowErrors errors)
    {
        if (decorations.Length == 0 || smallDecorations.Length == 0)
            errors.Add($"{theme} needs decorations and smallDecorations");
        foreach (
            string name in (string[])
                [.. decorations, .. smallDecorations, .. roadEdgeDecorations, .. waterEdgeDecorations, .. waterDecorations, .. edgePieces]
        )
            if (!Things.Has(name))
                errors.Add($"{theme} is decorated with '{name}', but there is no such thing");
    }
}

public enum MapTheme
{
    UpperworldGrass = 0,
    Underworld = 1,
    UpperworldSnow = 2,
    UpperworldDesert = 3,
}

/// <summary>Where a grass tile borders on another region; the top is the north.</summary>
public enum MapTileEdge
{
    None = 0,
    TopDesert = 1,
    TopSnow = 2,
    BottomDesert = 3,
    BottomSnow = 4,
}
