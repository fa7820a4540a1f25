using SkiaSharp;
using Vornhollow.Arena;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>A framed view of a living creature in the land it comes from. It shows off when touched.</summary>
public class CreatureStage : GameWidget
{
    public ModelView modelView = null!;
    public Icon loadingSpinner = null!;

    private EnemyConfig creature = null!;
    private Actor[] actors = [];
    private Task<SceneryPlan>? wantedPlace;
    private SceneryPlan? shownPlace;
    private bool wasDrawn;

    public bool IsReady => wantedPlace is not { IsCompleted: false } && actors is not [{ IsReady: false }];

    public void Setup(EnemyConfig creature, int appearanceId)
    {
        if (gameController.host.Graphics is not { } graphics)
            return;

        this.creature = creature;
        actors = [creature.CreateActor(gameController.host.Figures, appearanceId)];
        var home = BattleGround.GetUsualPlace(BattleGround.HomeOf(creature));
        wantedPlace = graphics.Places.Get(home, isNight: false, CameraPose.Duel);
    }

    public void Draw(RenderTarget target)
    {
        // The last place stays until the next is made. The first frame has the whole screen to paint, and the place comes with the second.
        if (wasDrawn && wantedPlace is { IsCompleted: true })
            shownPlace = wantedPlace.Result;
        wasDrawn = true;
        var area = SKRectI.Round(modelView.PixelRect);
        if (shownPlace == null)
            target.Clear(new Vector4(.11f, .08f, .06f, 1), area);
        else
            gameController.host.Graphics!.Preview.Draw(target, area, shownPlace, actors, gameController.Scene.Clock.FrameSeconds);
    }

    public void ShowOff()
    {
        if (actors is not [{ IsReady: true, Motion: Motion.Idle } actor])
            return;
        actor.Play(EnemyConfig.attackAnimations[RandomUtil.Next(EnemyConfig.attackAnimations.Count)]);
        creature.Cry(gameController, actor, CryMood.Attacking);
    }

    protected override void Update(float seconds) => loadingSpinner.Active = !IsReady;
}
