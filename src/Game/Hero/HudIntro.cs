namespace Vornhollow.Game;

/// <summary>
/// The game's first words to a new player, once the camera has come down to the map. Until a hero exists they stand in place of the HUD.
/// </summary>
public class HudIntro : GameWidget
{
    public Widget introNode = null!,
        introTitleRoot = null!,
        introPanel = null!;
    public Button createHeroButton = null!;

    private bool hidesHud,
        isSample;

    protected override void Update(float seconds)
    {
        if (isSample)
            return;

        bool isNewPlayer = gameController.mapNode.Active && !gameController.characterController.wasCharacterSetup;
        if (isNewPlayer || hidesHud)
            gameController.hudVC.defaultHudNode.Active = !isNewPlayer;
        hidesHud = isNewPlayer;
        Show(
            isNewPlayer
                && !gameController.mapController.orbitCamera.IsFlyingIntro
                && gameController.navigationController.GetStackCount() == 0
        );
    }

    private void Show(bool isShown)
    {
        if (introNode.Active == isShown)
            return;
        introNode.Active = isShown;
        if (!isShown)
            return;

        introTitleRoot.Play("dropIn");
        introPanel.Play("pop");
    }

    private void OnCreateHeroPressed()
    {
        gameController.sfxController.PlayClick();
        AccountVC.Present(gameController, AccountVC.SetupTab);
    }

    [Sample]
    private void NewPlayer() => Show(isSample = true);
}
