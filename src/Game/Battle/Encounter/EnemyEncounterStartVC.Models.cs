using SkiaSharp;
using Vornhollow.Arena;
using Vornhollow.Figures;

namespace Vornhollow.Game;

// The living creatures behind the frame, in the place where the fight will be.
public partial class EnemyEncounterStartVC
{
    private const float ThreatSeconds = 6;

    public ModelView modelView = null!;
    public Icon loadingSpinner = null!;

    private List<Actor> spawnedModels = [];
    private BattlePreview? preview;
    private float sinceThreat = ThreatSeconds - 1;

    public override void DrawModels(RenderTarget target)
    {
        if (preview == null && Battle.battleControllerScene.Place is { } place)
            preview = new BattlePreview(gameController.host.Graphics!.Figures, place);
        var area = SKRectI.Round(modelView.PixelRect);
        if (preview == null)
            target.Clear(new Vector4(.11f, .08f, .06f, 1), area);
        else
            preview.Draw(target, area, spawnedModels, gameController.Scene.Clock.FrameSeconds);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        loadingSpinner.Active = Battle.battleControllerScene.Place == null || !spawnedModels.TrueForAll(model => model.IsReady);
        if (preview != null && (sinceThreat += seconds) > ThreatSeconds)
            Threaten();
    }

    protected override void Removed()
    {
        base.Removed();
        preview?.Dispose();
        preview = null;
    }

    private void SpawnModels()
    {
        if (gameController.host.Graphics == null)
            return;
        Battle.battleControllerScene.Prepare(fight);
        spawnedModels = fight.Opponents.ConvertAll(creature =>
            creature.CreateActor(gameController.host.Figures, fight.enemyVariant, FigureStore.Near)
        );
    }

    /// <summary>Now and then, and whenever the picture is touched, one of them shows what he can do.</summary>
    private void Threaten()
    {
        int index = RandomUtil.Next(spawnedModels.Count);
        if (spawnedModels.ElementAtOrDefault(index) is not { IsReady: true, Motion: Motion.Idle } model)
            return;

        sinceThreat = 0;
        model.Play(Motion.Attack1);
        fight.Opponents[index].Cry(gameController, model, CryMood.Attacking);
    }
}
