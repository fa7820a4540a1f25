namespace Vornhollow.Game;

/// <summary>Where north is, which region the player walks in, and which regions begin to the north and to the south.</summary>
public class HudCompass : GameWidget
{
    private const int RowsOfARegion = 3;

    public Widget rose = null!,
        northMark = null!,
        southMark = null!;
    public Image compassBg = null!,
        compassNorthIcon = null!,
        compassSouthIcon = null!;

    private int? shownRow;
    private MapTheme shownTheme;

    public void Refresh()
    {
        var map = gameController.mapController;
        var (row, theme) = (gameController.locationManager.currentLocation.GetTile().Y, map.CurrentTheme);
        if ((row, theme) == (shownRow, shownTheme))
            return;
        shownRow = row;
        shownTheme = theme;

        ResourcesUtil.LoadSpriteAsync(map.GetSpriteForMapTheme(theme), compassBg);
        northMark.Active = southMark.Active = theme != MapTheme.Underworld;
        if (theme == MapTheme.Underworld)
            return;
        ResourcesUtil.LoadSpriteAsync(map.GetSpriteForMapTheme(FindNextTheme(row, -1)), compassNorthIcon);
        ResourcesUtil.LoadSpriteAsync(map.GetSpriteForMapTheme(FindNextTheme(row, +1)), compassSouthIcon);
    }

    protected override void Update(float seconds)
    {
        rose.Rotation = MathF.Round(gameController.compassHeading);
        northMark.Rotation = southMark.Rotation = -rose.Rotation;
    }

    private MapTheme FindNextTheme(int row, int step)
    {
        for (int i = 1; i <= RowsOfARegion; i++)
            if (gameController.mapController.GetThemeForTile(row + i * step) is var theme && theme != shownTheme)
                return theme;
        return shownTheme;
    }

    [Sample]
    private void Here() => Refresh();
}
