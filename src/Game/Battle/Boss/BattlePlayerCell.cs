namespace Vornhollow.Game;

public enum PartyState
{
    Waiting,
    Ready,
    Dead,
    Disconnected,
}

/// <summary>One member of a boss party in its list.</summary>
public class BattlePlayerCell : GameWidget
{
    public Image classIconImage = null!,
        healthBarFg = null!;
    public Label nameLabel = null!;
    public Widget readyIconImage = null!,
        waitIconImage = null!,
        deathIconImage = null!,
        disconnectIconImage = null!;

    public void Setup(string name, int level, ClassType classType)
    {
        nameLabel.Text = $"{name} ({level})";
        ResourcesUtil.LoadSpriteAsync(
            gameController.abilityController.GetClassIcon(classType) ?? SpritePath.Icon("help", "cream", "gold"),
            classIconImage
        );
    }

    public void UpdateState(PartyState state, int currentHealth, int maxHealth)
    {
        waitIconImage.Active = state == PartyState.Waiting;
        readyIconImage.Active = state == PartyState.Ready;
        deathIconImage.Active = state == PartyState.Dead;
        disconnectIconImage.Active = state == PartyState.Disconnected;
        healthBarFg.Fill = maxHealth > 0 ? Math.Clamp(currentHealth / (float)maxHealth, 0, 1) : 0;
    }

    [Sample]
    private void LongName()
    {
        Setup("<b>Wilhelmina Wolkenbruch-Wiesengrund", 42, ClassType.None);
        UpdateState(PartyState.Ready, 70, 100);
    }
}
