namespace Vornhollow.Game;

/// <summary>Every way out of the game: pages, mails, shared texts and reviews. Where nothing opens, a dialog says why.</summary>
public static class Links
{
    /// <param name="address">One of <see cref="BuildSettings"/>; empty where this version has no such page.</param>
    public static void Open(GameController gameController, string address) =>
        OpenOrTell(gameController, address, "General/NoSuchPage", "tied-scroll");

    /// <summary>A version without such a page keeps everything to itself, and says so.</summary>
    public static void OpenPrivacyPolicy(GameController gameController) =>
        OpenOrTell(
            gameController,
            BuildSettings.Current.privacyPage,
            "Settings/PrivacyOnThisDevice",
            "padlock",
            title: "Onboarding/DataPrivacyPolicyButton"
        );

    public static void OpenStoreToRate(GameController gameController) => Open(gameController, BuildSettings.Current.storePage);

    /// <summary>Opens a new mail to the support. Subject and body are given as they are to be read.</summary>
    public static void Mail(GameController gameController, string subject, string? body = null)
    {
        string address = BuildSettings.Current.supportMail;
        if (address == "")
            Tell(gameController, "General/NoSuchAddress", "envelope");
        else
            Open(gameController, WebLink.ToMail(address, subject, body), toCopy: address);
    }

    /// <summary>Hands a text to the share sheet, and says so when it has only gone to the clipboard.</summary>
    public static void Share(GameController gameController, string text)
    {
        if (gameController.host.Apps.Share(text).IsOnClipboard)
            TellOfClipboard(gameController);
    }

    /// <summary>Puts a text on the clipboard and says so.</summary>
    public static void Copy(GameController gameController, string text)
    {
        gameController.host.Apps.CopyToClipboard(text);
        TellOfClipboard(gameController);
    }

    private static void OpenOrTell(GameController gameController, string address, string term, string symbol, string title = "General/Oops")
    {
        if (address == "")
            Tell(gameController, term, symbol, title);
        else
            Open(gameController, address, toCopy: address);
    }

    private static void Open(GameController gameController, string link, string toCopy)
    {
        if (gameController.host.Apps.Open(link))
            return;
        gameController.host.Apps.CopyToClipboard(toCopy);
        Tell(gameController, "General/LinkNotOpened", "tied-scroll");
    }

    private static void TellOfClipboard(GameController gameController) =>
        Tell(gameController, "General/CopiedToClipboard", "quill-ink", title: "General/Share");

    private static void Tell(GameController gameController, string term, string symbol, string title = "General/Oops") =>
        GeneralDialogVC.Tell(gameController, Texts.Get(title), Texts.Get(term), SpritePath.Icon(symbol, "gold", "goldDark"));
}
