using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The gnome before his mushroom, with the gift of the day or the advice to come back tomorrow.</summary>
public class GnomeVC : ViewController
{
    public Diorama diorama = null!;
    public Label descriptionText = null!;
    public Button claimButton = null!;

    private GnomeController Gnome => gameController.gnomeController;

    public void Setup(POI poi)
    {
        diorama.camera = new Camera(new Vector3(0, 1.3f, -5.4f), new Vector3(0, .95f, 0), ViewAngle: .48f);
        diorama.ShowLand(poi.themeConfig?.theme);
        diorama.Add(Townsperson.Gnome, new Vector3(-.4f, 0, -.5f), aside: -10);
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        descriptionText.Text = Texts.Highlight(
            Gnome.activeDayCompleted ? "Map/GnomeDescriptionRewarded" : "Map/GnomeDescription",
            gameController.characterController.NameInTexts
        );
        claimButton.Enabled = Gnome.HasGift;
        diorama.things.Clear();
        diorama.Add(Diorama.Place("Gnome's corner", new Vector3(.75f, 0, 1.9f), 1.25f, aside: 12));
        if (Gnome.HasGift)
            diorama.Add(Diorama.Place("Box", new Vector3(.5f, 0, -.6f), .6f, aside: 24));
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "GnomeOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("GnomeClosed");

    public override void DrawModels(RenderTarget target) => diorama.Draw(target);

    public void OnClaimButtonPressed()
    {
        Click("GnomeClaim");
        if (Gnome.TryClaim() is { } gift)
            RewardsVC.Replace(gameController, gift, Texts.Get("Map/GnomeTitle"));
    }

    [Sample]
    private void Waiting()
    {
        Gnome.UpdateDailyReward();
        Setup(new POI());
    }

    [Sample]
    private void Claimed()
    {
        Waiting();
        Gnome.TryClaim();
    }
}
