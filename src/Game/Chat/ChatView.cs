namespace Vornhollow.Game;

/// <summary>A chat as every screen shows it: the field to write in, and under it the messages, newest first.</summary>
public class ChatView : GameWidget
{
    // As in ChatCell.xml: a list must know how high a row is before it has made it.
    private const float TextSize = 26,
        RoomBesideText = 32,
        RoomAroundText = 60;

    public InputField chatInputField = null!;
    public Button chatSendButton = null!;
    public ListView list = null!;
    public ListNotice notice = null!;

    private readonly Label ruler = new()
    {
        Style = Theme.Text("body"),
        TextSize = TextSize,
        Plain = true,
    };
    private bool isSending;

    /// <summary>Delivers a text, and says whether it has arrived.</summary>
    public Action<string, Action<bool>>? Send { get; set; }

    /// <summary>A message has arrived and the field is empty again.</summary>
    public Action? Sent { get; set; }

    public void ShowLoading()
    {
        list.Show([]);
        notice.ShowLoading();
    }

    public void ShowFailed(string text, Action retry)
    {
        list.Show([]);
        notice.ShowFailed(text, retry);
    }

    /// <param name="listener">With one, a name opens its sender, and hidden messages are left out unless the player wants them.</param>
    public void Show(List<ChatMessage> messages, ChatCellListener? listener = null, bool guildChat = true)
    {
        bool showsAll = listener == null || gameController.settingsController.showRemovedChatMessage;
        list.Replace([.. messages.Where(message => showsAll || !message.ShouldHide(gameController)).Select(RowOf)]);
        if (messages.Count > 0)
            notice.Hide();
        else
            notice.ShowEmpty("conversation", Texts.Get("Guilds/GuildChatNoItems"));

        ListRow RowOf(ChatMessage message) =>
            ListRow.Of<ChatCell>(cell => cell.Setup(message, listener, guildChat)) with
            {
                Height = HeightOf(message),
            };
    }

    /// <summary>A text that did not arrive stays in the field.</summary>
    public void OnChatSendButtonPressed()
    {
        chatInputField.Commit();
        if (isSending || Send == null || string.IsNullOrWhiteSpace(chatInputField.Text))
            return;

        isSending = true;
        gameController.sfxController.PlayClick();
        Send(chatInputField.Text, gameController.hudVC.simpleLoadingScreenVc.ShowUntil<bool>(OnAnswered));
    }

    /// <summary>For the gallery.</summary>
    public static List<ChatMessage> MakeUpMessages(GameController gameController)
    {
        long now = TimeUtil.GetServerUnixTime(gameController);
        return
        [
            Said("Maren Thistlewood", 20, "Two more chests and the board is ours!"),
            Said(
                "Odo",
                420,
                "On my way. There is a golden one by the old mill, just behind the wolves.",
                gameController.playfabController.uid
            ),
            Said("<size=99>x", 9000, "<color=red><b>Tags stay as they were typed</b></color>"),
            Said(
                "Wilhelmina von Wolkenburg",
                200000,
                string.Concat(Enumerable.Repeat("Who needs iron? I have more than I can carry. ", 6))
            ),
            Said("", 900000, "Hello!"),
        ];

        ChatMessage Said(string name, int secondsAgo, string text, string id = "somebody") =>
            new()
            {
                senderName = name,
                senderId = id,
                message = text,
                ts = now - secondsAgo,
            };
    }

    private void OnAnswered(bool hasArrived)
    {
        isSending = false;
        if (!hasArrived)
        {
            GeneralDialogVC.ShowErrorDialog(Texts.Get("Guilds/GuildChatErrorDeliver"), gameController);
            return;
        }
        chatInputField.Text = "";
        list.Offset = 0;
        Sent?.Invoke();
    }

    private float HeightOf(ChatMessage message)
    {
        ruler.Text = message.message ?? "";
        return RoomAroundText + ruler.PreferredSize(SizeDelta.X - RoomBesideText).Y;
    }

    [Sample]
    private void Talking() => Show(MakeUpMessages(gameController));
}
