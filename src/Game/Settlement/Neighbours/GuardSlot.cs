namespace Vornhollow.Game;

/// <summary>The face and the name of a creature that guards a neighbour's settlement.</summary>
public class GuardSlot : GameWidget
{
    public Widget frame = null!;
    public Image guardIcon = null!;
    public Label guardLabel = null!;

    /// <param name="guard">None hides the slot.</param>
    public void Setup(EnemyConfig? guard)
    {
        Active = guard != null;
        if (guard == null)
            return;
        frame.Look = Theme.Look(guard.enemyQuality.ToString().ToLowerInvariant());
        ResourcesUtil.LoadSpriteAsync(guard.iconResPath, guardIcon);
        guardLabel.Text = guard.GetDisplayName();
    }

    [Sample]
    private void Wolf() => Setup(gameController.enemyController.enemyConfigs[0]);
}
