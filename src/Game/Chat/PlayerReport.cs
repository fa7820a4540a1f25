namespace Vornhollow.Game;

/// <summary>Telling the makers of a player who breaks the rules: a question, then a mail.</summary>
public static class PlayerReport
{
    public static void Ask(GameController gameController, string? name, string? playerId) =>
        Ask(gameController, "Hud", Describe(name, playerId), body: null);

    public static void Ask(GameController gameController, ChatMessage message) =>
        Ask(
            gameController,
            "GlobalChat",
            $"{GameController.Platform.ToUpperInvariant()}|{Describe(message.senderName, message.senderId)}",
            $"\"\"\"{message.message}\"\"\""
        );

    private static string Describe(string? name, string? playerId) =>
        $"{StringUtil.PlayerName(name)}|{(PlayFabController.IsSpecialUser(playerId) ? playerId!.Replace('_', '0') : playerId)}";

    private static void Ask(GameController gameController, string category, string who, string? body)
    {
        string title = Texts.Get($"{category}/ReportPlayerTitle");
        GeneralDialogVC.Present(
            gameController,
            title,
            Texts.Get($"{category}/ReportPlayerDescription"),
            title,
            e: _ => Links.Mail(gameController, $"{Texts.Get("Hud/ReportPlayerTitle")} (VH-{who})", body),
            showClose: true
        );
    }
}
