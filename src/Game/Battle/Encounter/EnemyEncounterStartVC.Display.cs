namespace Vornhollow.Game;

// The words and numbers of the encounter.
public partial class EnemyEncounterStartVC
{
    private string Title =>
        fight switch
        {
            { isRescue: true } => Texts.Get("Map/BattleStartTitleRescue"),
            { isDungeon: true } when gameController.mapController.darkTheme => Texts.Get(
                "Map/BattleStartTitleCrypt",
                fight.enemyLevel.ToString()
            ),
            { isDungeon: true } => Texts.Get("Map/BattleStartTitleDungeon", fight.enemyLevel.ToString()),
            { isSpawnPit: true } => Texts.Get("Settlement/Building20Title"),
            { isShip: true } => Texts.Get("Map/BattleStartTitleShipwreck"),
            { isCave: true } => Texts.Get("Map/BattleStartTitleCave"),
            _ => Texts.Get("Map/BattleStartTitleEnemy"),
        };

    /// <summary>What he fears and what he strikes with.</summary>
    public static string DescribeStrengths(EnemyConfig creature)
    {
        string attack = Texts.Get(
            creature.AttackType == AttackType.Melee ? "Inventory/DamageTypePhysical" : $"Inventory/DamageType{creature.AttackType}"
        );
        string weakSpot = Texts.Get($"Map/BattleStartVulnerability{creature.vulnerability}");
        return Texts.Get("Map/BattleStartEnemyDetails", $"<b>{weakSpot}</b>", $"<b>{StringUtil.Capitalize(attack)}</b>");
    }

    private void RefreshDisplay()
    {
        var creatures = fight.Opponents;
        int level = Battle.GetEnemyLevel(fight);
        headerText.Text = Title;
        levelTagText.Text = Texts.Get("Hud/LevelX", level.ToString());
        dungeonMessage.Active = fight.isDungeon;
        dungeonMessageText.Text = Texts.Get("Map/BattleStartDungeonStage", $"{fight.dungeonStageIdx + 1}", $"{BattleSetup.DungeonStages}");
        specialCornerIcon.Parent!.Active = fight.enemyVariant > 0;
        ResourcesUtil.LoadSpriteAsync(fight.enemyVariant > 0 ? SeasonalCollections.Icon(fight.enemyVariant) : null, specialCornerIcon);
        for (int i = 0; i < healthBars.Count; i++)
        {
            healthBars[i].Active = i < creatures.Count;
            if (!healthBars[i].Active)
                continue;
            int health = Battle.GetEnemyStartingHealth(creatures[i], level, fight.enemyVariant);
            healthBars[i].Show(health, health, animate: false);
        }
        if (creatures is [var creature])
            DescribeCreature(creature);
        else
            DescribeGroup(creatures);

        closeButton.Active = inventoryButton.Active = !IsInsideDungeon;
        companionButton.Active = !IsInsideDungeon && gameController.statsController.GetStatAmountInt(StatType.BattlesCompleted) > 0;
        inventoryButton.Parent!.Active = inventoryButton.Active;
        UpdateCompanion();
    }

    private void DescribeCreature(EnemyConfig creature)
    {
        string quality = gameController.enemyController.GetQualityDescription(creature.enemyQuality);
        enemyName.Text = ItemNames.GetNameWithRarity(creature.name, quality);
        enemyName.Color = EnemyBattleHud.GetNameColor(gameController, creature);

        enemyDetails.Text = DescribeStrengths(creature);
        enemyDetails.Wrap = fight.enemyVariant > 0;
        if (fight.enemyVariant > 0)
        {
            int percent = (int)MathF.Round((SeasonalCollections.EnemyStatMultiplier(fight.enemyVariant) - 1) * 100);
            enemyDetails.Text =
                $"<color=#F1CC82>{SeasonalText.Get("EnemyBoost", SeasonalCollections.Name(fight.enemyVariant), percent)}</color>\n{enemyDetails.Text}";
        }

        var look = ConditionLook.Of(creature.GetBufCondition(false));
        skillButton.Active = look != null;
        enemyDetailsSkillLabel.Text = look?.Name ?? "";
        ResourcesUtil.LoadSpriteAsync(look?.Icon, enemyDetailsSkillIcon);
    }

    private void DescribeGroup(List<EnemyConfig> creatures)
    {
        enemyName.Text = string.Join(" · ", creatures.Select(creature => creature.name));
        enemyDetails.Text = $"<color=orange>{Texts.Get("Map/BattleStartGroupEncounter")}</color>";
        skillButton.Active = false;
    }

    private void UpdateCompanion()
    {
        var collection = gameController.enemyCollectController;
        var companion = collection.GetCompanionEnemyConfig();
        int appearance = companion == null ? 0 : collection.companionEnemyConfigVariationId;
        string portrait =
            companion == null
                ? gameController.enemyController.iconWolfWhiteSprite
                : SeasonalCollections.PortraitPath(companion, appearance);
        ResourcesUtil.LoadSpriteAsync(portrait, companionIcon);
        ResourcesUtil.LoadSpriteAsync(appearance > 0 ? SeasonalCollections.Icon(appearance) : null, companionAppearanceBadge);
    }

    [Sample]
    private void Wolf() => ShowSample(BattleKind.Creature, 0, 0, EnemyId.ForestWolf);

    [Sample]
    private void ShinyWithCompanion()
    {
        gameController.statsController.OnBattleFinished(success: true);
        ShowSample(BattleKind.Rescue, SeasonalCollections.Shiny, 0, EnemyId.ElementalSorceress);
    }

    [Sample]
    private void SecondDungeonStage() => ShowSample(BattleKind.Dungeon, 0, 1, EnemyId.Ghost, EnemyId.Lich, EnemyId.Yeti);

    [Sample]
    private void Shipwreck() => ShowSample(BattleKind.Ship, 0, 0, EnemyId.AngryCrocodile, EnemyId.SalamanderWarrior);

    private void ShowSample(BattleKind kind, int variant, int stage, params EnemyId[] creatures)
    {
        fight = new BattleSetup(
            kind,
            new POI(),
            [.. creatures.Select(id => gameController.enemyController.GetEnemyConfig(id)!)],
            4,
            variant
        )
        {
            stageIdx = stage,
        };
        Battle.battleControllerScene.Prepare(fight);
        SpinWait.SpinUntil(() => Battle.battleControllerScene.IsReady);
    }
}
