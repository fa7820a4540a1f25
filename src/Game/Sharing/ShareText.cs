namespace Vornhollow.Game;

/// <summary>The words that go with a shared picture. They are for the wide world, and so English in every language.</summary>
public static class ShareText
{
    private const string Tags = "#Vornhollow #LocationBasedGame #GPSGame ",
        Challenge = "⚔️ Are you strong enough? " + Tags,
        InAr = "in AR mode! 📱 Try it for yourself! " + Tags + "#AR ";

    public static string For(GameController gameController, ShareScreenshotMode mode, EnemyConfig? enemyConfig, POI? poi)
    {
        var battle = gameController.battleController;
        string name = enemyConfig?.nameEnglish ?? "creature";
        if (mode == ShareScreenshotMode.Settlement)
            return $"Look at my settlement! 🏰 Ready to build your own in the real world? {Tags}";
        if (mode == ShareScreenshotMode.ARMode)
            return $"I’m fighting a {name} {InAr}";

        return poi?.poiType switch
        {
            PoiType.Dungeon when gameController.mapController.IsUpperworldThemeActive() => $"I’ve conquered a Dungeon! {Challenge}",
            PoiType.Dungeon => $"I’ve conquered a Crypt! {Challenge}",
            PoiType.BossBattle => $"I’ve defeated a {name} Boss! {Challenge}",
            PoiType.Ship => $"I’ve conquered a Shipwreck! {Challenge}",
            PoiType.Cave => $"I’ve conquered a Cave! {Challenge}",
            PoiType.EnemyPVP => $"I’ve defeated another player! {Challenge}",
            PoiType.GuildCamp => $"I’ve defeated the guild camp of {battle.lastGuildCampGuildName}! ⚔️ Want to take revenge? {Tags}",
            _ when battle.lastBattleWasWonInAR => $"I’ve defeated a {name} {InAr}",
            _ => $"I’ve defeated a {name}! {Challenge}",
        };
    }
}
