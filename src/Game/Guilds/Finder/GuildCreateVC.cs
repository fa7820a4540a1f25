namespace Vornhollow.Game;

/// <summary>Founds a guild, or changes the player's own: name, description, lock and badge.</summary>
public class GuildCreateVC : GuildScreenVC, GuildBadgeEditorVCListener
{
    private const int SymbolsForNewGuilds = 16;

    public Label headerText = null!,
        costLabelStatic = null!;
    public GuildBadge badge = null!;
    public InputField nameInputField = null!,
        descriptionInputField = null!;
    public Toggle privateToggle = null!;
    public Button badgeButton = null!,
        createButton = null!,
        editButton = null!;
    public Widget createCostNode = null!;
    public Label costLabelPrice = null!;

    public int badgeIdx,
        badgeForegroundIdx,
        badgeBackgroundIdx;

    public void Setup(bool createMode)
    {
        createButton.Active = createCostNode.Active = createMode;
        editButton.Active = !createMode;
        headerText.Text = Texts.Get(createMode ? "Guilds/GuildsCreateTitle" : "Guilds/GuildsEditTitle");
        costLabelPrice.Text = StringUtil.Heading("General/Cost");
        costLabelStatic.Text = NumUtil.Format(GuildController.GuildJoinCost);
        if (createMode)
        {
            OnBadgeUpdated(
                RandomUtil.Next(SymbolsForNewGuilds),
                RandomUtil.Next(GuildController.BadgeColourCount),
                RandomUtil.Next(GuildController.BadgeColourCount)
            );
            return;
        }
        nameInputField.Text = Guild.activeGuildName;
        descriptionInputField.Text = Guild.activeGuildDescription;
        privateToggle.SetWithoutNotify(Guild.activeGuildLocked);
        OnBadgeUpdated(Guild.activeGuildBadgeIdx, Guild.activeGuildBadgeForegroundIdx, Guild.activeGuildBadgeBackgroundIdx);
    }

    public override void OnWillAppear(bool newlyPresented) =>
        createButton.IsOutOfReach = gameController.walletController.GetBalance(Currency.DiamondsId) < GuildController.GuildJoinCost;

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "GuildCreateOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("GuildCreateClosed");

    public void OnBadgeUpdated(int badgeIdx, int fgColorIdx, int bgColorIdx)
    {
        this.badgeIdx = badgeIdx;
        badgeForegroundIdx = fgColorIdx;
        badgeBackgroundIdx = bgColorIdx;
        badge.Show(badgeIdx, fgColorIdx, bgColorIdx);
    }

    private void OnBadgePressed()
    {
        Click("GuildCreateBadgePressed");
        Screens.Present<GuildBadgeEditorVC>(editor => editor.Setup(badgeIdx, badgeForegroundIdx, badgeBackgroundIdx, this));
    }

    private void OnToggleButtonPressed(bool isPrivate) => Click();

    private void OnCreateGuildPressed()
    {
        Click("GuildCreateCreatePressed");
        Await(Guild.Create(ReadProfile()), EnterGuild);
    }

    private void OnEditGuildPressed()
    {
        Click("GuildCreateEditPressed");
        Await(Guild.Edit(ReadProfile()), Close);
    }

    private GuildProfile ReadProfile()
    {
        nameInputField.Commit();
        descriptionInputField.Commit();
        return new(
            nameInputField.Text.Trim(),
            GuildProfile.Unbroken(descriptionInputField.Text),
            privateToggle.IsOn,
            badgeIdx,
            badgeForegroundIdx,
            badgeBackgroundIdx
        );
    }

    [Sample]
    private void Founding() => Setup(createMode: true);

    [Sample]
    private void Editing()
    {
        Guild.ApplyProfile(GuildSamples.Profile);
        Setup(createMode: false);
    }
}
