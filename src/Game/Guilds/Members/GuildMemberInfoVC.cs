namespace Vornhollow.Game;

/// <summary>Another player's card: his hero in his own looks and gear, and the buttons to befriend, mute and report him.</summary>
public class GuildMemberInfoVC : GuildScreenVC
{
    public Label nameLabel = null!,
        levelLabel = null!,
        lastLoginLabel = null!,
        xpRequiredLabel = null!,
        alreadyFriendLabel = null!;
    public Widget levelNode = null!,
        loadingNode = null!,
        unknownIcon = null!,
        alreadyFriendNode = null!;
    public ModelView modelView = null!;
    public Slider rotateSlider = null!;
    public Button retryButton = null!,
        addFriendButton = null!,
        muteButton = null!,
        reportButton = null!;
    public Icon muteIcon = null!;

    public GuildMember guildMember = null!;

    /// <summary>None until the player's list of friends has been read.</summary>
    private Friendship? friendship;

    private HeroPreview Preview => field ??= new HeroPreview(gameController);

    private AzureController Azure => gameController.azureController;

    /// <param name="guildMember">Only id, name and last login are read.</param>
    public void Setup(GuildMember guildMember, bool allowMuting)
    {
        ShowMember(guildMember, allowMuting);
        Load();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "GuildMemberInfoVCOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("GuildMemberInfoVCClosed");

    public override void DrawModels(RenderTarget target) => Preview.Draw(target, modelView);

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        Preview.Update(seconds);
    }

    private void Load()
    {
        loadingNode.Active = true;
        unknownIcon.Active = retryButton.Active = false;
        xpRequiredLabel.Text = Texts.Get("Guilds/GuildsMemberLoading");
        Azure.GetUserProfile(
            guildMember.id,
            profile =>
            {
                if (!IsClosed)
                    ShowProfile(profile);
            }
        );
        gameController.friendsController.ReadFriendship(guildMember.id, RefreshFriendStatus);
    }

    private void OnRetryPressed()
    {
        Click();
        Load();
    }

    private void OnRotateSliderChanged(float degrees) => Preview.Turn = degrees;

    private void OnAddFriendButtonPressed()
    {
        Click("GuildMemberInfoVCAddFriendPressed");
        Block(
            gameController.friendsController.AddFriend(guildMember.id, guildMember.name, friendship!),
            asked =>
            {
                if (asked == null)
                {
                    Refuse("Hud/FriendsAddFailed");
                    return;
                }
                RefreshFriendStatus(asked);
                alreadyFriendNode.Play("pop");
            }
        );
    }

    private void OnMuteButtonPressed()
    {
        Click("GuildMemberInfoMutePressed");
        if (Azure.IsPlayerMuted(guildMember.id))
            Azure.UnmutePlayer(guildMember.id);
        else
            Azure.MutePlayer(guildMember.id);
        gameController.Save(async: true);
        UpdateMuteState();
        muteIcon.Play("pop");
    }

    private void OnReportButtonPressed()
    {
        Click("EnemySettlementDetailsReportPressed");
        PlayerReport.Ask(gameController, guildMember.name, guildMember.id);
    }

    private void ShowMember(GuildMember member, bool allowMuting)
    {
        guildMember = member;
        string? away = member.GetTimeAway(gameController);
        nameLabel.Text = StringUtil.PlayerName(member.name);
        levelNode.Active = retryButton.Active = false;
        lastLoginLabel.Active = away != null;
        lastLoginLabel.Text = $"<color=orange>{Texts.Get("Guilds/GuildsMemberLastLogin", away ?? "")}</color>";
        muteButton.Active = allowMuting;
        UpdateMuteState();
        RefreshFriendStatus(null);
    }

    private void ShowProfile(SaveGameData? profile)
    {
        loadingNode.Active = false;
        unknownIcon.Active = retryButton.Active = profile == null;
        levelNode.Active = rotateSlider.Active = profile != null;
        if (profile == null)
        {
            xpRequiredLabel.Text = Texts.Get("General/GeneralError");
            return;
        }

        var progress = gameController.progressController;
        int level = Math.Max(1, profile.progressController?.level ?? 1);
        long missing = (long)progress.GetLevel(level).experienceRequired - (profile.progressController?.experience ?? 0);
        levelLabel.Text = $"{Texts.Get("General/Level")} {level}";
        xpRequiredLabel.Text =
            level < progress.GetMaxLevel()
                ? Texts.Get("Account/OverviewXpRequired", NumUtil.Format(Math.Max(0, missing)), $"{level + 1}")
                : Texts.Get("Account/OverviewXpMaxReached");

        var gear = CharacterGear.Of(gameController.inventoryController.CopyFor(profile.inventoryController));
        Preview.Show(CharacterLook.From(profile.characterController ?? new()), gear.WithoutWeapons() with { Helmet = null });
    }

    private void RefreshFriendStatus(Friendship? known)
    {
        if (IsClosed)
            return;
        friendship = known;
        addFriendButton.Active = known is { IsListed: false };
        addFriendButton.Enabled =
            known?.FriendsCount < FriendsController.MaxFriends && guildMember.id != gameController.playfabController.uid;
        alreadyFriendNode.Active = known is { IsListed: true };
        alreadyFriendLabel.Text = Texts.Get(known is { IsFriend: true } ? "Hud/Friends" : "Hud/FriendsInvited");
    }

    private void UpdateMuteState()
    {
        bool isMuted = Azure.IsPlayerMuted(guildMember.id);
        muteIcon.Symbol = isMuted ? "speaker-off" : "speaker";
        muteIcon.Color = isMuted ? ColorUtil.Red : ColorUtil.LightGreen;
    }

    [Sample]
    private void Stranger()
    {
        var person = gameController.cachedLocalDataController.GetRandomPlayer()!;
        Loading();
        ShowProfile(
            new()
            {
                characterController = person.character,
                inventoryController = person.inventory,
                progressController = new() { level = 12, experience = 900 },
            }
        );
        RefreshFriendStatus(new(IsListed: false, IsFriend: false, FriendsCount: 3));
    }

    [Sample]
    private void Loading() => ShowMember(GuildSamples.GetMembers(gameController)[1], allowMuting: true);

    [Sample]
    private void Failed()
    {
        ShowMember(new() { name = GuildSamples.NameWithTag }, allowMuting: false);
        ShowProfile(null);
        RefreshFriendStatus(new(IsListed: true, IsFriend: false, FriendsCount: 3));
    }
}
