using SkiaSharp;
using Vornhollow.Arena;
using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>The living opponents behind a frame, in the place where the fight will be. Meanwhile that fight is made ready.</summary>
public class OpponentsView : GameWidget
{
    private const float ThreatSeconds = 6,
        SpinnerDegreesASecond = 300;

    public ModelView modelView = null!;
    public Icon loadingIcon = null!;

    private BattleSetup? fight;
    private List<Actor> spawnedModels = [];
    private SceneryPlan? place;
    private bool wasDrawn;
    private float sinceThreat = ThreatSeconds - 1;

    /// <summary>Keeps the spinner turning while nobody is found.</summary>
    public bool IsSearching { get; set; }

    private BattleControllerScene Stage => gameController.battleController.battleControllerScene;

    public void Show(BattleSetup setup)
    {
        fight = setup;
        if (gameController.host.Graphics == null)
            return;
        Stage.Prepare(setup);
        spawnedModels = Stage.CreateOpponents(setup);
    }

    public void Draw(RenderTarget target)
    {
        // The first frame has the whole screen to paint. The place comes with the next, so that neither is felt as a hitch.
        if (fight != null && wasDrawn)
            place ??= Stage.Place;
        wasDrawn = true;
        var area = SKRectI.Round(modelView.PixelRect);
        if (place == null)
            target.Clear(new Vector4(.11f, .08f, .06f, 1), area);
        else
            gameController.host.Graphics!.Preview.Draw(target, area, place, spawnedModels, gameController.Scene.Clock.FrameSeconds);
    }

    protected override void Update(float seconds)
    {
        bool isModelling =
            gameController.host.Graphics != null && (Stage.Place == null || !spawnedModels.TrueForAll(model => model.IsReady));
        loadingIcon.Active = IsSearching || isModelling;
        if (loadingIcon.Active)
        {
            loadingIcon.Rotation -= SpinnerDegreesASecond * seconds;
            // Below the feet of whoever is there already.
            loadingIcon.AnchoredPosition = new Vector2(0, spawnedModels.Count > 0 && !isModelling ? 60 - Size.Y / 2 : 0);
        }
        if (place != null && (sinceThreat += seconds) > ThreatSeconds)
            Threaten();
    }

    /// <summary>Now and then, and whenever the picture is touched, one of them shows what he can do.</summary>
    private void Threaten()
    {
        int index = RandomUtil.Next(spawnedModels.Count);
        if (spawnedModels.ElementAtOrDefault(index) is not { IsReady: true, Motion: Motion.Idle } model)
            return;

        sinceThreat = 0;
        model.Play(Motion.Attack1);
        fight!.Opponents.ElementAtOrDefault(index)?.Cry(gameController, model, CryMood.Attacking);
    }

    [Sample]
    private void Searching() => IsSearching = true;
}
