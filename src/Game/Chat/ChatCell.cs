namespace Vornhollow.Game;

/// <summary>One message of a chat: who wrote it, how long ago, and in the open channels what can be done about it.</summary>
public class ChatCell : GameWidget
{
    private const float Hidden = .5f;

    public Widget paper = null!,
        infoIcon = null!;
    public Label nameLabel = null!,
        timeLabel = null!,
        messageLabel = null!;
    public Button nameButton = null!,
        reportButton = null!,
        removeButton = null!;

    public ChatMessage chatMessage = null!;

    private ChatCellListener? listener;
    private long? shownMinutes;

    /// <param name="listener">None for a message that is only read.</param>
    /// <param name="guildChat">Among guild members nothing is hidden or reported.</param>
    public void Setup(ChatMessage chatMessage, ChatCellListener? listener, bool guildChat)
    {
        this.chatMessage = chatMessage;
        this.listener = listener;
        bool isOwn = chatMessage.senderId == gameController.playfabController.uid;
        paper.Look = Theme.Look(isOwn ? "slipWorn" : "slip");
        Alpha = listener != null && chatMessage.ShouldHide(gameController) ? Hidden : 1;
        nameLabel.Text = StringUtil.PlayerName(chatMessage.senderName);
        messageLabel.Text = chatMessage.message ?? "";
        nameButton.Interactable = infoIcon.Active = listener != null;
        reportButton.Active = removeButton.Active = listener != null && !guildChat && !isOwn;
        shownMinutes = null;
        ShowAge();
    }

    protected override void Update(float seconds) => ShowAge();

    private void ShowAge()
    {
        long age = TimeUtil.GetTimeSince(chatMessage.ts, gameController);
        if (Assign(ref shownMinutes, age / TimeUtil.SecondsPerMinute))
            timeLabel.Text = Texts.Get("Guilds/GuildsChatTime", NumUtil.FormatRemainingTimeRough(age));
    }

    private void OnNamePressed() => listener?.OnPlayerInfoButtonPressed(this);

    private void OnRemovePressed() => listener?.OnHideMessageButtonPressed(this);

    private void OnReportPressed() => listener?.OnReportButtonPressed(this);

    [Sample]
    private void InTheGuild() => Setup(ChatView.MakeUpMessages(gameController)[0], null, guildChat: true);
}

/// <summary>The screen that a <see cref="ChatCell"/> stands on.</summary>
public interface ChatCellListener
{
    void OnPlayerInfoButtonPressed(ChatCell cell);
    void OnHideMessageButtonPressed(ChatCell cell);
    void OnReportButtonPressed(ChatCell cell);
}
