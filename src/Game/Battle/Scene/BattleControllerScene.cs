using SkiaSharp;
using Vornhollow.Arena;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// The picture of a fight: it chooses the place, puts everybody on the stage and passes on to it what the battle has
/// decided. Without a window there is no stage; then it shows nothing and only takes the same time.
/// </summary>
public sealed partial class BattleControllerScene(GameController gameController) : IWorldView, IDisposable
{
    private readonly Dictionary<BattleEnemy, Fighter> opponents = [];
    private readonly Queue<Fighter> waiting = [];
    private BattleStage? stage;
    private Fighter hero = null!;
    private Cast? cast;
    private bool isShown;

    public Camera Camera => stage?.RestingCamera ?? CameraPose.Duel.Camera;

    /// <summary>The place of the prepared fight, once it is made.</summary>
    public SceneryPlan? Place => cast?.Place is { IsCompletedSuccessfully: true } made ? made.Result : null;

    /// <summary>Place and figures of the prepared fight are there.</summary>
    public bool IsReady => cast == null || cast.Place.IsCompleted && cast.All.All(actor => actor.IsReady);

    private BattleController Battle => gameController.battleController;

    /// <summary>Starts making the place and modelling the figures, so that they are there when the screen has faded.</summary>
    public void Prepare(BattleSetup fight)
    {
        if (gameController.host.Graphics is not { } graphics || IsBetweenStages(fight))
            return;
        stage ??= new BattleStage(graphics.Figures) { Sounded = Hear };

        // The player may have changed his weapon or companion on the encounter screen; the place stays the one he saw there.
        var place = ReferenceEquals(cast?.Fight, fight) ? cast.Place : PlanPlace(fight, graphics.Places);
        var figures = gameController.host.Figures;
        var collection = gameController.enemyCollectController;
        cast = new Cast(
            fight,
            place,
            MapCharacter.OfPlayer(gameController, true, FigureStore.Near),
            CreateOpponents(fight),
            fight.botConfigs.ConvertAll(bot => MapCharacter.Of(gameController, bot)),
            fight.AllowsCompanion
                ? collection.GetCompanionEnemyConfig()?.CreateActor(figures, collection.companionEnemyConfigVariationId, FigureStore.Near)
                : null,
            fight.isRescue ? figures.Townsperson(StrangerOf(fight.poi), FigureStore.Near) : null
        );
    }

    /// <summary>New figures of all who are to be fought, those who wait on the towers included.</summary>
    public List<Actor> CreateOpponents(BattleSetup fight) =>
        fight.IsAgainstPlayers
            ? [.. fight.enemyPvpConfigs.Skip(fight.stageIdx).Select(opponent => opponent.CreateActor(gameController))]
            :
            [
                .. (fight.IsRaid ? fight.enemyConfigs.Skip(fight.stageIdx) : fight.Opponents).Select(creature =>
                    creature.CreateActor(gameController.host.Figures, fight.enemyVariant, FigureStore.Near)
                ),
            ];

    /// <summary>Everybody takes his place, and the opponents jump out of the ground.</summary>
    public void SpawnPlayers(List<BattleEnemy> enemies)
    {
        if (stage == null)
            return;

        if (IsBetweenStages(Battle.Fight))
        {
            opponents.Clear();
            opponents[enemies[0]] = stage.LeapDown(waiting.Dequeue());
            Cry(enemies[0], CryMood.Attacking);
            return;
        }

        if (cast == null)
            return;
        var sky = gameController.weatherController.Sky;
        stage.Show(cast.Place.Result, new StageWeather(sky.Cover, sky.Rain, sky.Snow));
        stage.HasShadows = !gameController.settingsController.shadowsDisabled;
        hero = stage.Enter(cast.Hero, Role.Hero);
        SpawnParty(stage, cast);
        companion = cast.Companion == null ? null : stage.Enter(cast.Companion, Role.Companion);
        if (cast.Stranger != null)
            stage.Enter(cast.Stranger, Role.Stranger);
        for (int i = 0; i < enemies.Count; i++)
            stage.Appear(opponents[enemies[i]] = stage.Enter(cast.Opponents[i], Role.Opponent, i));
        foreach (var (tower, actor) in cast.Opponents.Skip(enemies.Count).Take(cast.Place.Result.Towers.Count).Index())
            waiting.Enqueue(stage.Enter(actor, Role.Waiting, tower));
        Cry(enemies[0], CryMood.Attacking);
        cast = null; // from now on they are the stage's
        isShown = true;
    }

    public void CleanupPlayers()
    {
        opponents.Clear();
        waiting.Clear();
        otherPlayerCharacters.Clear();
        botBlows.Clear();
        isShown = false;
        blow = null;
        stage?.Clear();
        gameController.host.Sounds.Danger = 0;
    }

    /// <summary>Where the panel with name and health stands.</summary>
    public Vector3 GetCrown(BattleEnemy enemy) => opponents.GetValueOrDefault(enemy)?.Crown ?? default;

    public void Announce(string text, SKColor colour, float seconds) => stage?.Announce(text, colour, seconds);

    public void EndAnnouncement() => stage?.EndAnnouncement();

    public void ShowFall(BattleEnemy enemy)
    {
        if (opponents.TryGetValue(enemy, out var fighter))
            stage!.Defeat(fighter, hero);
    }

    public void Celebrate() => stage?.Celebrate(hero);

    public void Advance(float seconds)
    {
        if (!isShown)
            return;
        companion?.IsScared = Battle.companionScared;
        stage!.Update(seconds);
    }

    public void Draw(RenderTarget target)
    {
        if (!isShown)
            return;
        if (AR.session is { } tracker)
            DrawRoom(target, tracker);
        else
            stage!.Draw(target);
    }

    public void DrawPhoto(RenderTarget target)
    {
        if (!isShown)
            return;
        if (AR is { session: { } tracker, IsPlacing: false })
            tracker.TryDrawPicture(target, stage!.FrameRoomPhoto(target.Width / (float)target.Height));
        stage!.DrawPhoto(target);
    }

    public void DrawOverInterface(RenderTarget target)
    {
        if (isShown && !Battle.IsCovered && !Battle.battleControllerHud.blockingOverlay.Active)
            stage!.DrawTexts(target);
    }

    public void Dispose()
    {
        stage?.Dispose();
        ring?.Dispose();
    }

    private bool IsBetweenStages(BattleSetup fight) => fight.stageIdx > 0 && waiting.Count > 0;

    private Task<SceneryPlan> PlanPlace(BattleSetup fight, PlaceShelf places) =>
        places.Get(
            BattleGround.DrawPlace(BattleGround.KindOf(fight, gameController.mapController.darkTheme)),
            !gameController.weatherController.isDay,
            fight.isBossBattle ? CameraPose.Boss
                : fight.IsGroupFight ? CameraPose.Group
                : CameraPose.Duel
        );

    private int StrangerOf(POI poi) =>
        (poi.npcConfig ?? gameController.npcController.GetRandomMapNpc(poi.poiId, -1, PoiNpcType.DefaultLocation))?.id ?? 1;

    private void Hear(BattleSound sound, float side)
    {
        if (sound == BattleSound.Victory)
            gameController.sfxController.PlayStinger(nameof(BattleSound.Victory));
        else
            gameController.sfxController.Play(sound.ToString(), side);
    }

    private void Cry(BattleEnemy enemy, CryMood mood)
    {
        if (opponents.TryGetValue(enemy, out var fighter))
            enemy.enemyConfig?.Cry(gameController, fighter.Actor, mood);
    }

    private sealed record Cast(
        BattleSetup Fight,
        Task<SceneryPlan> Place,
        Actor Hero,
        List<Actor> Opponents,
        List<Actor> Party,
        Actor? Companion,
        Actor? Stranger
    )
    {
        public IEnumerable<Actor> All => new[] { Hero, Companion, Stranger }.OfType<Actor>().Concat(Opponents).Concat(Party);
    }
}
