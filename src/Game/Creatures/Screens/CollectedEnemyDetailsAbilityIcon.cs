namespace Vornhollow.Game;

/// <summary>A perk with its symbol and name: a slot of a companion, or a switch of the filter.</summary>
public class CollectedEnemyDetailsAbilityIcon : Widget
{
    public Button button = null!;
    public Widget iconBg = null!,
        lockNode = null!;
    public Image icon = null!;
    public Label titleLabel = null!,
        levelLabel = null!;

    /// <param name="opensAt">The level or rarity that a locked slot waits for.</param>
    public void Setup(CompanionPerkConfig perk, Action onPressed, string? opensAt = null, bool isMarked = false)
    {
        ResourcesUtil.LoadSpriteAsync(perk.icon, icon);
        (titleLabel.Text, levelLabel.Text, lockNode.Active) = (perk.name, opensAt ?? "", opensAt != null);
        (iconBg.Alpha, titleLabel.Alpha) = opensAt == null ? (1, 1) : (.4f, .6f);
        (button.Look, button.Click) = (Theme.Look(isMarked ? "slipOn" : "slip"), onPressed);
    }

    [Sample]
    private void Locked() =>
        Setup(GameController.Current.enemyController.companionPerkConfigs[0], () => { }, CompanionText.Rarity(EnemyQuality.Legendary));
}
