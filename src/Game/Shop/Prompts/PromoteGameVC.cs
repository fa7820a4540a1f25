namespace Vornhollow.Game;

/// <summary>How players who tell the world about the game can earn gems, with the rules and a mail to us.</summary>
public class PromoteGameVC() : PromptVC("PromoteGame")
{
    private const int Rules = 6;

    public Label rulesLabel = null!;
    public Button copyButton = null!,
        mailButton = null!;

    public static string GetMailSubject(string uid) =>
        $"Promo (VH-{GameController.Platform.ToUpperInvariant()}{(uid == "" ? "" : ":" + uid)})";

    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        var lines = Enumerable.Range(1, Rules).Select(number => $"{Green($"{number}.")} {Texts.Get($"Hud/PromoteGameRule{number}")}");
        rulesLabel.Text = string.Join("\n", lines).Replace(";-)", Green(";-)"));

        static string Green(string text) => $"<color=#7C970E>{text}</color>";
    }

    protected override void SetScene()
    {
        Place(EnemyId.Griffin, -1.5f, .3f, .9f, aside: 25);
        Place("Champions: cup", .3f, .8f, .9f);
        Place("Heap of gems 6", 1.9f, 0, .8f, aside: -18);
    }

    private void OnSendMailButtonPressed()
    {
        Click("PromoteGameSendMail");
        Links.Mail(gameController, GetMailSubject(gameController.playfabController.uid));
    }

    private void OnCopyLinkButtonPressed()
    {
        Click("PromoteGameCopyLink");
        Links.Copy(gameController, BuildSettings.Current.webPage is { Length: > 0 } page ? page : ShareAppVC.Invitation);
    }
}
