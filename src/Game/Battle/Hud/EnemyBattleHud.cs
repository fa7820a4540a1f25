using SkiaSharp;

namespace Vornhollow.Game;

/// <summary>Name and health over an opponent. It follows his record by itself and goes when his bar has run down.</summary>
public class EnemyBattleHud : WorldPanel
{
    private const float FadeSpeed = 10,
        Margin = 20;

    /// <summary>What the door and the running condition take of the picture, from its upper edge.</summary>
    private const float TopRow = 140;

    public Label enemyNameLabel = null!;
    public BattleBar healthBar = null!;
    public Widget enemyStunActiveImage = null!,
        targetMark = null!;
    public Button pickerButton = null!;
    public BattleEnemy battleEnemy = null!;

    /// <summary>Set while he strikes.</summary>
    public bool isHiden;

    private readonly GameController gameController = GameController.Current;
    private float displayedHealth,
        presence;

    /// <summary>In the player's room it may stand anywhere: it leaves the picture to the arrows and to the name of an ability.</summary>
    private bool MakesWayInRoom =>
        gameController.battleController is { arModeEnabled: true } battle
        && (gameController.arController.Arrows != default || battle.battleControllerHud.stateIcon.Active);

    /// <param name="dungeonStage">From 1; none outside a dungeon.</param>
    public void Setup(BattleEnemy enemy, int? dungeonStage, Vector3 crown)
    {
        battleEnemy = enemy;
        Point = crown;
        string name = enemy.enemyConfig?.name ?? Texts.Quote(enemy.enemyPvpConfig!.name);
        enemyNameLabel.Text = dungeonStage == null ? name : $"#{dungeonStage}{StringUtil.Colon}{name}";
        enemyNameLabel.Color =
            dungeonStage == null && enemy.enemyConfig is { } creature
                ? GetNameColor(gameController, creature)
                : ColorUtil.ColorFromHex("FFDC88");
        UpdateHealth(animated: false);
    }

    /// <summary>The colour of his quality, light enough to be read by night.</summary>
    public static SKColor GetNameColor(GameController gameController, EnemyConfig creature) =>
        ColorUtil.Lerp(
            gameController.enemyController.GetColorForQuality(creature.enemyQuality),
            SKColors.White,
            creature.enemyQuality == EnemyQuality.Common ? .8f : .45f
        );

    protected override void Update(float seconds)
    {
        if (Root!.Camera == null)
            return;
        base.Update(seconds);
        KeepInside(Margin);
        // In his room the player may come so near that the creature's head leaves the picture.
        if (gameController.battleController.arModeEnabled)
            Drift = Drift with { Y = Math.Clamp(Drift.Y, Root.Size.Y * .3f, Root.Size.Y - TopRow - Size.Y) };
        if (displayedHealth != battleEnemy.enemyHealthRemaining)
            UpdateHealth(animated: true);
        enemyStunActiveImage.Active = gameController.battleController.companionStunActivated;
        targetMark.Active = gameController.battleController.MarkedEnemy == battleEnemy;

        bool isSeen = !isHiden && !IsBehindCamera && !MakesWayInRoom && !(battleEnemy.IsDead && healthBar.IsAtRest);
        Alpha = presence = Math.Clamp(presence + (isSeen ? seconds : -seconds) * FadeSpeed, 0, 1);
    }

    private void UpdateHealth(bool animated)
    {
        displayedHealth = battleEnemy.enemyHealthRemaining;
        healthBar.Show(displayedHealth, battleEnemy.enemyHealthStart, animated);
    }

    [Sample]
    private void Wolf() =>
        Setup(
            new BattleEnemy(gameController.enemyController.GetEnemyConfig(EnemyId.ForestWolf)!, 50) { enemyHealthRemaining = 37.2f },
            2,
            default
        );
}
