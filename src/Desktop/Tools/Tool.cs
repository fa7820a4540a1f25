namespace Vornhollow.Desktop;

/// <summary>A tool that plays in the game's window, without the HUD. Escape ends it.</summary>
public abstract class Tool(GameController gameController) : Component
{
    protected readonly GameController gameController = gameController;

    public static Tool Create(GameController game, ToolSettings settings) =>
        settings.tool switch
        {
            ToolName.NewEnemiesCircle => new NewEnemiesCircle(game),
            ToolName.RecordBattle => new RecordBattle(game, settings),
            ToolName.RecordCharactersCamera => new RecordCharactersCamera(game, settings),
            ToolName.RecordRotateCamera => new RecordRotateCamera(game, settings),
            ToolName.RecordWalkStraight => new RecordWalkStraight(game, settings),
            ToolName.RecordSettlement => new RecordSettlement(game, settings),
            ToolName.MemTest => new MemTest(game),
            _ => throw new ArgumentException($"{settings.tool} does not play in the window"),
        };

    /// <summary>Begins when the title picture has gone, so that its times are those of the film however long loading takes.</summary>
    protected abstract IEnumerator<Wait> Play();

    protected override void OnStart() => Run(PlayAfterLoading());

    protected override void OnFixedStep()
    {
        if (Scene.Input.WasPressed(Key.Escape))
            Scene.Quit();
    }

    protected override void OnLateFrame() => gameController.hudVC.defaultHudNode.Active = false;

    private IEnumerator<Wait> PlayAfterLoading()
    {
        yield return Wait.Until(() => !gameController.IsLoading);
        yield return Run(Play());
    }
}
