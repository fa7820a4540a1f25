namespace Vornhollow.Game;

/// <summary>The four folk and the three skills that each of them raises. It only tells the hero's screen what was chosen.</summary>
public class RaceSelectDialogVC : ViewController
{
    public Tabs raceTabs = null!;
    public Button continueButton = null!;
    public List<Image> portraits = [],
        skillIcons = [];
    public List<Label> skillTitles = [];

    private CharacterRace startingCharacterRace;

    private CharacterRace ChosenRace => (CharacterRace)raceTabs.Selected;

    public static string GetName(CharacterRace race) => Texts.Get($"Account/Race{race}");

    public static string GetSymbol(CharacterRace race) =>
        race switch
        {
            CharacterRace.Orc => "orc-head",
            CharacterRace.Elf => "woman-elf-face",
            CharacterRace.Dwarf => "dwarf-face",
            _ => "barbute",
        };

    public void Setup(CharacterRace characterRace, bool male)
    {
        gameController.analyticsController.Track("RaceSelectOpened");
        startingCharacterRace = characterRace;
        raceTabs.Show((int)characterRace);
        foreach (var race in Enum.GetValues<CharacterRace>())
            ResourcesUtil.LoadSpriteAsync(FigurePortraits.PathOf(race, male), portraits[(int)race]);
        RefreshDisplay();
    }

    public override bool CanBeClosedByBackground() => false;

    /// <summary>The folk that was only looked at is not taken.</summary>
    public override void OnCloseButtonPressed() => CloseWithClick("RaceSelectClosed");

    [Sample]
    private void Elf() => Setup(CharacterRace.Elf, male: false);

    [Sample]
    private void Dwarf() => Setup(CharacterRace.Dwarf, male: true);

    private void RefreshDisplay()
    {
        foreach (var (slot, skill) in gameController.skillController.GetSkillsForActiveRace(ChosenRace).Index())
        {
            ResourcesUtil.LoadSpriteAsync(skill.icon, skillIcons[slot]);
            skillTitles[slot].Text = "+1 " + skill.GetDisplayName();
        }
    }

    private void OnRacePressed(int index)
    {
        gameController.analyticsController.Track($"Race{ChosenRace}Pressed");
        gameController.sfxController.PlayClick();
        portraits[index].Play("pop");
        RefreshDisplay();
    }

    private void OnContinuePressed()
    {
        if (ChosenRace != startingCharacterRace)
        {
            gameController.analyticsController.Track("RaceChanged");
            gameController.navigationController.Find<AccountVC>()?.OnCharacterRaceChanged(ChosenRace);
        }
        CloseWithClick("RaceSelectClosed");
    }
}
