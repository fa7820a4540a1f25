namespace Vornhollow.Game;

/// <summary>A perk with its symbol and name: a slot of a companion, or a switch of the filter.</summary>
public class CollectedEnemyDetailsAbilityIcon : Widget
{
    public Button button = null!;
    public Widget iconBg = null!,
        levelNode = null!,
        lockNode = null!;
    public Image icon = null!;
    public Label titleLabel = null!,
        levelLabel = null!;

    /// <param name="opensAt">The level or rarity that a slot takes; none in the filter.</param>
    public void Setup(CompanionPerkConfig perk, Action onPressed, string? opensAt = null, bool isLocked = false, bool isMarked = false)
    {
        ResourcesUtil.LoadSpriteAsync(perk.icon, icon);
        titleLabel.Text = perk.name;
        levelNode.Active = opensAt != null;
        levelLabel.Text = opensAt ?? "";
        lockNode.Active = isLocked;
        iconBg.Alpha = isLocked ? .4f : 1;
        titleLabel.Alpha = isLocked ? .6f : 1;
        button.Look = Theme.Look(isMarked ? "slipOn" : "slip");
        button.Click = onPressed;
    }

    [Sample]
    private void Locked() =>
        Setup(
            GameController.Current.enemyController.companionPerkConfigs[0],
            () => { },
            CompanionText.Rarity(EnemyQuality.Legendary),
            isLocked: true
        );
}
