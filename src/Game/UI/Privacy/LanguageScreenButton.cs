namespace Vornhollow.Game;

/// <summary>One language to choose.</summary>
public class LanguageScreenButton : GameWidget
{
    public Button button = null!;
    public Label title = null!;

    private Language language = Language.English;
    private Action<Language>? pressed;

    public void Setup(Language language, Action<Language> pressed)
    {
        this.language = language;
        this.pressed = pressed;
        title.Text = StringUtil.GetLanguageName(language);
    }

    public void Refresh() => button.Look = Theme.Look(language == Texts.Language ? "tabGold" : "slip");

    private void OnPressed() => pressed?.Invoke(language);

    [Sample]
    private void Brazilian() => Setup(Language.Find("pt-BR"), _ => { });
}
