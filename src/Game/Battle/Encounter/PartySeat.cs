namespace Vornhollow.Game;

/// <summary>A place in the party of a boss's lobby: empty, or with the class and level of whoever has taken it.</summary>
public class PartySeat : GameWidget
{
    public Image classIcon = null!;
    public Label levelLabel = null!;

    public void Show(BotRecord? bot)
    {
        Look = Theme.Look(bot == null ? "slot" : "common");
        levelLabel.Text = $"{bot?.Level}";
        if (bot == null)
            return;
        ResourcesUtil.LoadSpriteAsync(gameController.abilityController.GetClassIcon(bot.Class), classIcon);
        Play("pop");
    }

    [Sample]
    private void Taken() => Show(BossBattleBotConfigUtil.GenerateBotConfigs(gameController)[0]);
}
