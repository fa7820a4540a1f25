namespace Vornhollow.Game;

/// <summary>
/// Builds the game's tree, at the start and on every restart: the hub, a node for each controller, the two worlds and the HUD.
/// </summary>
public static class MainScene
{
    /// <summary>
    /// Reads the tables and an empty save once for nothing, on workers while the window opens and before any scene
    /// exists. Most of what the first time costs is the runtime compiling the code for it.
    /// </summary>
    public static Task WarmUp() => Task.WhenAll(Task.Run(() => new GameController(null!)), Task.Run(WarmUpSave));

    private static void WarmUpSave()
    {
        var save = new SaveGameData();
        foreach (var record in typeof(SaveGameData).GetFields().Where(field => !field.IsStatic))
            record.SetValue(save, Activator.CreateInstance(record.FieldType));
        string phrase = BuildSettings.Current.savePassPhrase;
        SaveGameData.FromJson(EncryptionUtil.Decrypt(EncryptionUtil.Encrypt(save.ToJson(), phrase), phrase));
    }

    public static Node Compose(Host host)
    {
        var game = GameController.Current = new GameController(host);
        var root = new Node("Game") { game };
        foreach (var field in typeof(GameController).GetFields())
        {
            if (field.GetValue(game) is not Controller controller)
                continue;
            controller.gameController = game;
            root.Add(new Node(field.Name) { controller });
        }
        game.mapNode = root.Add(MapScene.Compose(game));
        game.battleNode = root.Add(new Node("Battle", active: false) { new RoomControls(game) });
        root.Add(new Node("Saving") { (game.saveWriter = new SaveWriter { gameController = game }) });

        game.hudVC = ScreenLoader.Load<Hud>();
        // Beneath what a service may still be showing.
        host.Canvas.Add(game.hudVC, index: 0);
        return root;
    }
}
