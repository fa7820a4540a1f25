namespace Vornhollow.Desktop;

/// <summary>A hero in fine armour meets a creature. Whoever films plays the fight, with the mouse or the space bar.</summary>
public sealed class RecordBattle(GameController gameController, ToolSettings settings) : Recorder(gameController, settings)
{
    private const int Creature = 40,
        Level = 10;

    protected override IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(5);
        settings.outfits[0].PutOn(gameController.inventoryController);
        var map = gameController.mapController;
        var poi = new POI
        {
            gameController = gameController,
            poiType = PoiType.Enemy,
            level = Level,
            enemyConfig = gameController.enemyController.GetEnemyConfig((EnemyId)Creature)!,
            themeConfig = map.GetMapThemeConfig(map.CurrentTheme),
        };
        // Unseen, but still there: it takes the blows that the player strikes.
        gameController.battleController.battleControllerHud.Alpha = 0;
        gameController.SwitchToFightMode(new BattleSetup(BattleKind.Creature, poi, [poi.enemyConfig], Level));

        yield return Wait.Seconds(2);
        yield return Wait.Until(() => !gameController.hudVC.fadeTransition.transitioning);
        gameController.hudVC.Active = false;
    }
}
