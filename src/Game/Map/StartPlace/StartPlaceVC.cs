using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>Asks where on Earth the player wants to be: a town of the list, or latitude and longitude.</summary>
public class StartPlaceVC : ViewController
{
    public Widget towns = null!;
    public InputField placeField = null!;
    public Label noteLabel = null!;
    public Button startButton = null!,
        closeButton = null!;

    private readonly List<StartPlaceCell> cells = [];
    private StartPlace? chosen,
        shownInField;
    private Action? then;

    private ITileSource Tiles => gameController.host.Tiles;

    /// <summary>For a player who is nowhere yet: it cannot be closed without an answer.</summary>
    public static void Ask(GameController gameController, Action then) => Present(gameController, then, canBeClosed: false);

    /// <summary>For a player who wants to move; the game starts anew at the chosen place.</summary>
    public static void AskToMove(GameController gameController) =>
        Present(
            gameController,
            canBeClosed: true,
            then: () =>
            {
                gameController.Save(async: false);
                gameController.RestartGame(returnToDefaultMode: true);
            }
        );

    public override bool CanBeClosedByBackground() => closeButton.Active;

    public override void OnCloseButtonPressed() => CloseWithClick();

    private static void Present(GameController gameController, Action then, bool canBeClosed)
    {
        gameController.navigationController.Present<StartPlaceVC>(screen => screen.Setup(then, canBeClosed));
    }

    private void Setup(Action? then, bool canBeClosed)
    {
        this.then = then;
        closeButton.Active = canBeClosed;
        var offered = StartPlace.OfferedBy(Tiles);
        foreach (var town in offered)
        {
            var cell = ScreenLoader.Load<StartPlaceCell>();
            cell.Setup(town, () => OnTownPressed(town));
            cells.Add(cell);
            towns.Add(cell);
        }
        // The town whose day and night are most like the player's own.
        double longitude = TimeZoneInfo.Local.BaseUtcOffset.TotalHours * 15;
        ChooseTown(offered.MinBy(town => Math.Abs(Math.IEEERemainder(town.longitude - longitude, 360))));
    }

    /// <summary>The empty field shows where the town lies, so that nothing else seems to be typed there.</summary>
    private void ChooseTown(StartPlace? town)
    {
        shownInField = town;
        if (town != null)
            placeField.Placeholder = $"{town.latitude:0.####}, {town.longitude:0.####}";
        Choose(town);
    }

    private void Choose(StartPlace? place)
    {
        chosen = place;
        foreach (var cell in cells)
            cell.ShowChosen(cell.Town == place);
        startButton.Enabled = place != null;
        noteLabel.Text =
            place == null && placeField.Text != "" ? Texts.Get("Map/StartPlaceUnknown")
            : gameController.host.HasInventedStreets ? Texts.Get("Map/StartPlaceInvented")
            : "";
    }

    private void OnTownPressed(StartPlace town)
    {
        gameController.sfxController.PlayClick();
        placeField.Text = "";
        ChooseTown(town);
    }

    private void OnPlaceTyped(string text)
    {
        if (text == "")
        {
            Choose(shownInField);
            return;
        }
        bool isKnown = SimulatedPhone.TryParse(text, out var at) && StartPlace.IsOnMap(Tiles, new(at.Latitude, at.Longitude));
        Choose(isKnown ? new StartPlace(text, at.Latitude, at.Longitude) : null);
    }

    private void OnStartPressed()
    {
        var place = chosen!.On(Tiles);
        gameController.host.Phone.PlaceAt(place.latitude, place.longitude);
        gameController.host.Phone.Remember();
        gameController.weatherController.AskAgain();
        CloseWithClick();
        then?.Invoke();
    }

    [Sample]
    private void FirstStart() => Setup(null, canBeClosed: false);

    [Sample]
    private void Mistyped()
    {
        Setup(null, canBeClosed: true);
        OnPlaceTyped(placeField.Text = "97.2, 13");
    }
}
