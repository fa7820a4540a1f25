namespace Vornhollow.Game;

// The editor of looks. Nothing changes for the hero until it is applied.
public partial class AccountVC
{
    public ModelView modelView = null!;
    public Slider rotateSlider = null!;
    public LookButton raceButton = null!,
        genderButton = null!,
        skinButton = null!,
        headButton = null!,
        eyesButton = null!,
        lipsButton = null!;
    public LookButton hairButton = null!,
        hairColorButton = null!,
        beardButton = null!;
    public Button applyButton = null!;
    public Label applyButtonText = null!,
        costLabel = null!;
    public Widget costNode = null!;

    public CharacterLook EditedLook { get; private set; }

    private HeroPreview Preview => field ??= new HeroPreview(gameController);
    private int Price => EditedLook.GetPriceFrom(Character.look);

    public void OnCharacterRaceChanged(CharacterRace race)
    {
        EditedLook = CharacterLook.Preset(race, EditedLook.Male);
        Preview.IsCloseUp = false;
        RefreshLook();
    }

    public override void DrawModels(RenderTarget target)
    {
        if (appearanceNode.Active)
            Preview.Draw(target, modelView);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        Preview.Update(seconds);
    }

    private void LoadLook()
    {
        EditedLook = Character.look;
        Preview.IsCloseUp = false;
    }

    private void RefreshLook()
    {
        var look = EditedLook;
        var choices = CharacterLook.Choices;
        raceButton.Show(RaceSelectDialogVC.GetName(look.Race), RaceSelectDialogVC.GetSymbol(look.Race));
        genderButton.Show(Caption("Gender"), look.Male ? "male" : "female");
        skinButton.ShowColour(Caption("SkinTone"), choices.skinColors[look.Skin]);
        headButton.Show(Caption("Face"), "drama-masks", look.Head);
        eyesButton.ShowColour(Caption("EyeColor"), choices.eyesColors[look.Eyes]);
        lipsButton.ShowColour(Caption("LipsColor"), choices.lipColors[look.Lips]);
        hairButton.Show(Caption("HairStyle"), "comb", look.HairType);
        hairColorButton.ShowColour(Caption("HairColor"), choices.hairColors[look.HairColor]);
        beardButton.Enabled = look.Male;
        beardButton.Show(Caption("BeardStyle"), "beard", look.Beard);

        applyButtonText.Text = Texts.Get(IsNewPlayer ? "Onboarding/NewCreateButton" : "General/Apply");
        applyButton.Enabled = IsNewPlayer || Price > 0;
        costNode.Active = !IsNewPlayer;
        costLabel.Text = $"{StringUtil.Caption("General/Cost")}{NumUtil.Format(Price)}";

        // A helmet would hide the very thing that is being chosen.
        var gear = CharacterGear.Of(gameController.inventoryController);
        Preview.Show(look, Preview.IsCloseUp ? gear with { Helmet = null } : gear);

        static string Caption(string name) => Texts.Get("Account/Appearance" + name);
    }

    private void ConnectFeatures()
    {
        Connect(skinButton, LookFeature.Skin);
        Connect(headButton, LookFeature.Head);
        Connect(eyesButton, LookFeature.Eyes);
        Connect(lipsButton, LookFeature.Lips);
        Connect(hairButton, LookFeature.Hair);
        Connect(hairColorButton, LookFeature.HairColor);
        Connect(beardButton, LookFeature.Beard);

        void Connect(LookButton button, LookFeature feature) => button.Step = by => Edit(feature, button, by);
    }

    private void Edit(LookFeature feature, LookButton button, int by = 1)
    {
        PlayClick("OnboardingAccountEdit" + feature);
        EditedLook = EditedLook.Step(feature, by);
        Preview.IsCloseUp = feature is not (LookFeature.Gender or LookFeature.Skin);
        button.mark.Play("pop");
        RefreshLook();
    }

    private void OnGenderButtonPressed() => Edit(LookFeature.Gender, genderButton);

    private void OnRotateSliderChanged(float degrees) => Preview.Turn = degrees;

    private void OnPreviewPressed()
    {
        Preview.IsCloseUp = !Preview.IsCloseUp;
        RefreshLook();
    }

    private void OnRaceButtonPressed()
    {
        PlayClick();
        gameController.navigationController.Present<RaceSelectDialogVC>(dialog => dialog.Setup(EditedLook.Race, EditedLook.Male));
    }

    private void OnCharacterApplyPressed()
    {
        // This very press may have ended the typing of a name that was refused.
        if (!isVisible)
            return;

        Track("AccountScreenCharacterApply");
        PlayClick("OnboardingAccountApply");
        if (IsNewPlayer)
            FinishSetupOnceNamed();
        else
            AskForPayment();
    }

    private void AskForPayment()
    {
        gameController.navigationController.Present<RushDialogVC>(dialog =>
            dialog.Setup(
                Texts.Get("Account/OverviewApplyChanges"),
                Texts.Get("Account/OverviewApplyDescription"),
                Price,
                Currency.DiamondsId,
                Texts.Get("General/Yes"),
                Texts.Get("General/No"),
                OnPaymentAnswered,
                AnalyticsCurrencyReason.character_modify
            )
        );
    }

    private void OnPaymentAnswered(bool isPaid)
    {
        if (!isPaid)
            return;

        Track("ChangeAppearanceBought");
        gameController.sfxController.PlayCollect();
        Character.ChangeLook(EditedLook);
        Close();
    }

    private void FinishSetup()
    {
        Character.FinishSetup(EditedLook);
        gameController.sfxController.PlaySuccess();
        Close();
        gameController.tutorialController.TriggerId(TutorialId.Welcome);
        Track("OnboardingAccountApplyDone");
    }
}
