namespace Vornhollow.Game;

/// <summary>A page that explains something, laid out as a column of headers and paragraphs.</summary>
public class InfoVC : ViewController
{
    public enum InfoType
    {
        RegioTower,
    }

    public Label titleLabelText = null!;
    public Widget infoCells = null!;

    private InfoType infoType;

    public void Setup(InfoType infoType) => this.infoType = infoType;

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
            gameController.analyticsController.Track($"InfoOpened{infoType}");
        infoCells.Clear();
        ShowRegionTowerPage();
    }

    public override void OnCloseButtonPressed() => CloseWithClick("InfoClosed");

    private void ShowRegionTowerPage()
    {
        (string Term, PoiType Place)[] fights =
        [
            ("Regular", PoiType.Enemy),
            ("Rescue", PoiType.Rescue),
            ("Cave", PoiType.Cave),
            ("Ship", PoiType.Ship),
            ("SpawnPit", PoiType.SettlementSpawnPit),
            ("Dungeon", PoiType.Dungeon),
            ("Boss", PoiType.BossBattle),
            ("Settlement", PoiType.EnemySettlement),
        ];
        titleLabelText.Text = Texts.Get("Hud/RegionTowerName");
        AddChapter("stone-tower", "Info/Intro", "Info/RegionTowerGeneral");
        AddChapter("upgrade", "Info/RegionTowerPowerTitle", "Info/RegionTowerPower");
        foreach (var (term, place) in fights)
        {
            string icon = PoiKind.Of(place)?.Icon is { Length: > 0 } own ? own : SpritePath.Icon("monster-grasp");
            AddCell().SetupIconText(icon, Texts.Get($"Info/RegionTowerPower{term}"));
        }
        AddChapter("open-treasure-chest", "Info/RegionTowerRewardsTitle", "Info/RegionTowerRewards");
        AddChapter("magic-portal", "Info/RegionTowerTravelTitle", "Info/RegionTowerTravel");
    }

    private void AddChapter(string symbol, string titleTerm, string textTerm)
    {
        AddCell().SetupHeader(SpritePath.Icon(symbol, "gold", "goldDark"), Texts.Get(titleTerm));
        AddCell().SetupIconText(null, Texts.Get(textTerm));
    }

    private InfoCell AddCell()
    {
        var cell = ScreenLoader.Load<InfoCell>();
        infoCells.Add(cell);
        return cell;
    }
}
