/*
 * Asks the backend for what the game needs before play, as a chain in which each step starts the
 * next from its callback and hands itself over as the retry when it fails. Login, time,
 * configuration and settlements come one after the other; then the guild's memberships, role and
 * profile load while FindPlace sees to the map. The chain ends in MarkEverythingReady, with or
 * without a guild. When the host starts without a map, settlements and FindPlace are left out.
 */
namespace Vornhollow.Game;

// The steps that ask the backend: login, time, configuration, settlements, and the three of the guild.
public partial class LoadingScreenVC
{
    private PlayFabController Account => gameController.playfabController;
    private GuildController Guild => gameController.guildController;
    private IGameBackend Backend => gameController.host.Backend;

    /// <summary>
    /// Shared by the three guild steps and not set back when one succeeds: a failure in
    /// LoadMemberships and a later one in LoadRole already count as two, and the game goes on
    /// without the guild.
    /// </summary>
    private bool hasGuildFailed;

    private void LogIn() =>
        Account.LoginReturningUserNative(error =>
        {
            if (error == null)
                AskForTime();
            else if (error.Error == BackendError.NeedsNewerVersion)
                gameController.AskForUpdate(
                    error.NeededVersion == ""
                        ? Texts.Get("Loading/ErrorOutOfDate")
                        : Texts.Get("Loading/WorldTooNew", Texts.Quote(error.NeededVersion)),
                    LogIn
                );
            else
                OfferRetry(
                    error.Error switch
                    {
                        BackendError.DiskFull => "Loading/SaveFailed",
                        BackendError.ServiceUnavailable => "Loading/ErrorFailedServerInfo",
                        _ => "Loading/ErrorFailedLoadGame",
                    },
                    LogIn
                );
        });

    private void AskForTime()
    {
        Show(.03f);
        var ended = Then(ReadConfig, "Loading/ErrorFailedServerInfo", AskForTime);
        // An answered poll is not enough: without a server time the step counts as failed, because
        // BringBackTimesAhead in LoadSettlements measures the saved times against it.
        Account.SendPoll(success => ended(success && TimeUtil.HasServerTime(gameController)));
    }

    private void ReadConfig() =>
        gameController.configController.RetrieveRemoteConfig(Then(OnRemoteConfigLoaded, "Loading/ErrorFailedServerConfig", ReadConfig));

    private void OnRemoteConfigLoaded()
    {
        var config = gameController.configController;
        config.ApplyTo(gameController.mapController.goMap);
        config.ScheduleAutoUpdate();

        // A version that is too low does not get past this: closing the dialog opens the store
        // page and reads the configuration again. A blocking launch dialog goes round in the same
        // way, until a fresh configuration no longer asks for it.
        if (StringUtil.IsAppVersionToLow(config.minAppVersion, gameController))
            GeneralDialogVC.Tell(
                gameController,
                Texts.Get("General/Oops"),
                Texts.Get("Loading/ErrorOutOfDate"),
                then: () =>
                {
                    GameController.OpenStorePage();
                    ReadConfig();
                }
            );
        else if (config.launchDialogEnabled)
            GeneralDialogVC.Tell(
                gameController,
                config.launchDialogTitle,
                config.launchDialogMessage,
                then: config.launchDialogIsBlocking ? ReadConfig : LoadSettlements
            );
        else
            LoadSettlements();
    }

    private void LoadSettlements()
    {
        Show(.04f);
        // Comes before Refresh because it also pulls back the settlements' lastRefresh. A retry
        // does not shorten potions twice: with a saved time of 1000 and a server time of 400 they
        // lose 600, but lastServerTime is then 400, so a second call at 405 finds nothing ahead.
        gameController.BringBackTimesAhead();
        if (gameController.host.StartsWithoutMap)
            LoadMemberships();
        else
            gameController.settlementsController.Refresh(OnSettlementsLoaded);
    }

    /// <summary>From here the guild and the map load side by side.</summary>
    public void OnSettlementsLoaded(bool success)
    {
        if (!success)
        {
            OfferRetry("Loading/ErrorFailedSettlements", LoadSettlements);
            return;
        }
        LoadMemberships();
        FindPlace();
    }

    private void LoadMemberships()
    {
        Show(.05f);
        Routines.Ask(
            Backend.ListMembership(),
            groups =>
            {
                gameController.azureController.ClearCachedData();
                if (groups.Count > 0)
                    Guild.EnterFirst(groups);
                else
                    Guild.ForgetGuild();
                gameController.azureController.SyncLatestGlobalChatMessageIds();
                LoadRole();
            },
            _ => OnGuildFailed("Loading/ErrorFailedGuildsData", LoadMemberships)
        );
    }

    private void LoadRole()
    {
        Show(.1f);
        // Without a guild there is neither role nor profile to ask for, so the chain ends here.
        if (!Guild.IsInGuild)
            MarkEverythingReady();
        else
            Routines.Ask(
                Backend.ListGroupMembers(Guild.activeGuildId),
                roles =>
                {
                    Guild.ApplyRoles(roles);
                    LoadGuildProfile();
                },
                _ => OnGuildFailed("Loading/ErrorFailedGuildsMembership", LoadRole)
            );
    }

    private void LoadGuildProfile() =>
        Routines.Ask(
            Backend.GetObjects(Guild.activeGuildId),
            objects =>
            {
                // A guild without a readable profile is no failure; the game begins with what the
                // guild controller already has.
                if (GuildProfile.From(objects) is { } profile)
                    Guild.ApplyProfile(profile);
                MarkEverythingReady();
            },
            _ => OnGuildFailed("Loading/ErrorFailedGuildsProfile", LoadGuildProfile)
        );

    /// <summary>A guild that cannot be reached keeps nobody from his game: after a second failure it begins without.</summary>
    private void OnGuildFailed(string errorTerm, Action step)
    {
        if (!hasGuildFailed)
        {
            hasGuildFailed = true;
            OfferRetry(errorTerm, step);
            return;
        }
        Guild.GoOnWithoutGuild();
        GeneralDialogVC.Tell(
            gameController,
            Texts.Get("General/Oops"),
            Texts.Get("Loading/WithoutGuild"),
            SpritePath.Icon("vertical-banner", "gold", "goldDark"),
            MarkEverythingReady
        );
    }

    private void MarkEverythingReady()
    {
        // With a map this only sets the flag, since FindPlace was started alongside and may still
        // be at work. Without one there is nothing else to wait for, so the loading screen ends at
        // once.
        everythingReady = true;
        if (gameController.host.StartsWithoutMap)
            End();
    }

    /// <summary>
    /// Turns a step's success or failure into the next step or a retry dialog; the caller passes
    /// itself as the one to repeat.
    /// </summary>
    private Action<bool> Then(Action next, string errorTerm, Action again) =>
        success =>
        {
            if (success)
                next();
            else
                OfferRetry(errorTerm, again);
        };
}
