namespace Vornhollow.Game;

/// <summary>The words that go with a shared picture. They are for the wide world, and so English in every language.</summary>
public static class ShareText
{
    private const string Tags = "#Vornhollow #LocationBasedGame #GPSGame ",
        Challenge = "⚔️ Are you strong enough? " + Tags,
        InAr = "in AR mode! 📱 Try it for yourself! " + Tags + "#AR ";

    public static string For(
        GameController gameController,
        ShareScreenshotMode mode,
        EnemyConfig? enemyConfig,
        POI? poi,
        bool isLost = false
    )
    {
        var battle = gameController.battleController;
        string name = enemyConfig?.nameEnglish ?? "creature";
        if (mode == ShareScreenshotMode.Settlement)
            return $"Look at my settlement! 🏰 Ready to build your own in the real world? {Tags}";
        if (mode == ShareScreenshotMode.ARMode)
            return $"I’m fighting a {name} {InAr}";

        string? place = poi?.poiType switch
        {
            PoiType.Dungeon => gameController.mapController.IsUpperworldThemeActive() ? "a Dungeon" : "a Crypt",
            PoiType.Ship => "a Shipwreck",
            PoiType.Cave => "a Cave",
            _ => null,
        };
        string opponent = poi?.poiType switch
        {
            PoiType.BossBattle => $"a {name} Boss",
            PoiType.EnemyPVP => "another player",
            PoiType.GuildCamp => $"the guild camp of {battle.lastGuildCampGuildName}",
            _ => place ?? $"a {name}",
        };
        if (isLost)
            return $"{StringUtil.Capitalize(opponent)} was too much for me! {Challenge}";
        if (place != null)
            return $"I’ve conquered {place}! {Challenge}";
        return poi?.poiType switch
        {
            PoiType.GuildCamp => $"I’ve defeated {opponent}! ⚔️ Want to take revenge? {Tags}",
            not (PoiType.BossBattle or PoiType.EnemyPVP) when battle.lastBattleWasWonInAR => $"I’ve defeated {opponent} {InAr}",
            _ => $"I’ve defeated {opponent}! {Challenge}",
        };
    }
}
