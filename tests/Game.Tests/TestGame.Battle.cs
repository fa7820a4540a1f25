namespace Vornhollow.Game.Tests;

public sealed partial class TestGame
{
    public static readonly Vector2 LeftOfField = new(100, 400),
        RightOfField = new(350, 400);

    public BattleController Battle => gameController.battleController;

    public int Health
    {
        get => gameController.walletController.GetBalance(Currency.EnergyId);
        set => gameController.walletController.GetCurrency(Currency.EnergyId)!.balance = new SafeInt(value);
    }

    /// <summary>A creature made to measure. With the usual 1 and 1 it has 45 health at level 1 and strikes for 1 or 2.</summary>
    public static EnemyConfig Creature(
        float health = 1,
        float damage = 1,
        EnemyBufCondition condition = EnemyBufCondition.None,
        EnemyId id = EnemyId.ForestWolf
    ) =>
        new()
        {
            id = id,
            healthMultiplier = health,
            damageMultiplier = damage,
            bufCondition = condition,
        };

    /// <summary>A point that stands on no map.</summary>
    public POI PointOf(PoiType type, EnemyConfig? creature = null) =>
        new()
        {
            gameController = gameController,
            poiId = 4711,
            poiType = type,
            level = 1,
            enemyConfig = creature,
        };

    /// <summary>Another player who owns nothing but a weapon.</summary>
    public CachedLocalPlayerData Snapshot(int level, ItemType weapon = ItemType.Sword)
    {
        var bag = gameController.inventoryController.CopyFor(null);
        bag.items.Clear();
        bag.Add(bag.itemTemplates.First(template => template.itemType == weapon).id, 1)!.equiped = true;
        return new()
        {
            playerId = $"level {level}",
            level = level,
            inventory = bag.GetSaveData(),
            skills = new(),
            abilities = new(),
            character = new(),
        };
    }

    public ReceivedLobbyPlayer Opponent(int level) => ReceivedLobbyPlayer.TryBuild(gameController, Snapshot(level))!;

    public static BotRecord Bot(int level, ClassType classType = ClassType.None) => new(new() { ["gl"] = level, ["gc"] = (int)classType });

    public void SkipTutorials()
    {
        foreach (var id in Enum.GetValues<TutorialId>())
            gameController.tutorialController.SetState(id, TutorialDialogState.Completed);
    }

    /// <summary>A new player owns weapons, but holds none.</summary>
    public void TakeSword() =>
        gameController.inventoryController.EquipWeapon(
            gameController.inventoryController.GetItem(ItemId.Tier1OneHandedSword)!,
            offhand: false
        );

    public void StartFight(EnemyConfig creature) =>
        StartFight(new BattleSetup(BattleKind.Creature, PointOf(PoiType.Enemy, creature), [creature], 1));

    /// <summary>Plays until the player may strike for the first time. Empty hands take the sword.</summary>
    public void StartFight(BattleSetup setup)
    {
        SkipTutorials();
        if (!BattleWeapons.IsArmed(gameController.inventoryController))
            TakeSword();
        gameController.SwitchToFightMode(setup);
        Scene.StepUntil(() => ReferenceEquals(Battle.Fight, setup));
        AwaitTurn();
    }

    /// <summary>Plays until it is the player's turn or the fight is over.</summary>
    public void AwaitTurn() => Scene.StepUntil(() => Battle.allowedToFight || Battle.HasEnded);

    public void PressField(bool right = false) =>
        Loop.Handle(new PointerPressed(Scene.Clock.RealTime, right ? RightOfField : LeftOfField, PointerButton.Left));

    public void ReleaseField() => Loop.Handle(new PointerReleased(Scene.Clock.RealTime, LeftOfField, PointerButton.Left));

    /// <summary>
    /// Presses the field, lets go after so many seconds and plays on to the next turn. A beginner's gold lies at half a second.
    /// </summary>
    public void Strike(double holdSeconds = .5, bool right = false)
    {
        PressField(right);
        Scene.StepUntil(() => Battle.HasEnded || Battle.IsAiming && Battle.attackStartTime >= holdSeconds - .01);
        ReleaseField();
        Scene.StepUntil(() => !Battle.IsAiming);
        AwaitTurn();
    }

    /// <summary>Strikes until the fight is over, and waits for the screen that follows it.</summary>
    public void FinishFight(double holdSeconds = .5)
    {
        while (!Battle.HasEnded)
            Strike(holdSeconds);
        Scene.StepUntil(() => TopScreen != null);
    }
}
