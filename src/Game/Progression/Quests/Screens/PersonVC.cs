namespace Vornhollow.Game;

/// <summary>A talk with somebody on the map: the person, a headline and what they say.</summary>
public abstract class PersonVC : ViewController
{
    public PersonStage stage = null!;
    public Label nameLabel = null!,
        descriptionLabel = null!;

    protected POI poi = null!;
    protected Quest quest = null!;

    protected QuestController Quests => gameController.questController;

    public override void DrawModels(RenderTarget target) => stage.Draw(target);

    protected void Setup(POI place, Quest subject, MapNpcConfig speaker, string headlineTerm, string speech)
    {
        poi = place;
        quest = subject;
        stage.Setup(speaker, speaker.isUnderworldNpc ? MapTheme.Underworld : place.themeConfig?.theme ?? MapTheme.UpperworldGrass);
        nameLabel.Text = Texts.Highlight(headlineTerm, speaker.name);
        descriptionLabel.Text = speech;
    }
}
