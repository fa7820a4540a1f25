using System.Security.Cryptography;
using System.Text;

namespace Vornhollow.Game;

// Logging in by device or by e-mail, and what can be done with an account.
public partial class PlayFabController
{
    /// <summary>The id of the last login, for a screen that is shown when there is none.</summary>
    public const string UserIdKey = "playfab_userid";

    private const string DeviceKey = "cdid";
    private const int ContactEmailRetries = 3;

    /// <summary>Whoever knows it can log in as the player: it is never shown, logged or mailed.</summary>
    private string GetDeviceIdentifier()
    {
        if (Store.GetText(DeviceKey) is { Length: > 0 } known)
            return known;
        string made = $"{RandomNumberGenerator.GetHexString(32, lowercase: true)}-{RandomNumberGenerator.GetInt32(100000)}";
        Store.Set(DeviceKey, made);
        gameController.FlushStore();
        return made;
    }

    /// <summary>Names this device to the support without giving its login away.</summary>
    public string GetSupportCode() => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(GetDeviceIdentifier())))[..10];

    /// <summary>Tells the support on what, and for whom, the game runs.</summary>
    public static string MailSubject(string matter, string who) =>
        $"{matter} (VH-{GameController.Platform.ToUpperInvariant()}{(who == "" ? "" : ":")}{who})";

    /// <summary>An address keeps the hero safe on a server. Where the accounts lie on this computer, only a copy of his folder does.</summary>
    public bool AddressKeepsHeroSafe => Backend.AccountsFolder == null;

    public string GetSafetyText()
    {
        if (gameController.host.IsForShow)
            return Texts.Get("Hud/QuitDemoDescription");
        if (AddressKeepsHeroSafe)
            return gameController.emailLinked
                ? Texts.Highlight("Account/ConnectStatusEmail", Texts.Quote(gameController.linkedEmail))
                : Texts.Get("Settings/ConnectStatusNone");
        string address = gameController.emailLinked ? $"{Texts.Quote(gameController.linkedEmail)}\n" : "";
        string folder = $"<size=80%><color=orange>{Texts.QuotePath(Path.GetFullPath(gameController.host.DataFolder))}</color></size>";
        return address + Texts.Get("Settings/ConnectStatusHere", folder);
    }

    /// <param name="ended">Hears why it failed, or none; but not of a ban, which has a dialog of its own.</param>
    public void LoginReturningUserNative(Action<BackendException?> ended) =>
        this.Ask(
            Backend.LoginWithDeviceId(GetDeviceIdentifier()),
            login =>
            {
                ApplyProfile(login.Profile);
                SetUid(login);
                ended(null);
                HandInName();
                Store.Delete(AttemptKey);
                WriteSaveGameWithMergeConflictCheck();
            },
            error =>
            {
                Log.Error($"[PlayFabController] Playfab native login failed! {error.Message}");
                if (error.Error == BackendError.AccountBanned)
                    ShowAccountBannedScreen();
                else
                    ended(error);
            }
        );

    /// <summary>On success this device moves to that account, takes its cloud save and starts anew.</summary>
    public void LoginWithEmail(string email, string password, Action<bool, BackendError> callback)
    {
        isChangingAccount = true;
        this.Ask(
            Backend.LoginWithEmailAddress(email, password),
            login => MoveIfWanted(login, () => callback(true, BackendError.Success)),
            error =>
            {
                isChangingAccount = false;
                callback(false, error.Error);
            }
        );
    }

    /// <summary>Another device may have given the account an address since the login. A failure leaves things as they are.</summary>
    public void RefreshLinkedEmail(Action found)
    {
        if (gameController is { emailLinked: true, linkedEmail: not "" })
            return;
        this.Ask(
            Backend.GetPlayerProfile(uid),
            profile =>
            {
                if (FirstOf(profile.ContactEmails) is not { } first)
                    return;
                gameController.emailLinked = true;
                gameController.linkedEmail = first;
                found();
            },
            failed: _ => { }
        );
    }

    public void RegisterWithEmail(string email, string password, Action<bool, BackendError> callback) =>
        this.Ask(
            Backend.AddUsernamePassword("VH" + uid, email, password),
            () =>
            {
                RegisterContactEmail(email, retryCount: 0);
                WriteSaveGameAtOnce();
                callback(true, BackendError.Success);
            },
            error => callback(false, error.Error)
        );

    /// <summary>An address that the backend does not take counts as sent: nobody learns from it who has an account.</summary>
    public void SendAccountRecoveryMail(string email, Action<bool> callback) =>
        this.Ask(
            Backend.SendAccountRecoveryEmail(email, BuildSettings.Current.titleId),
            () => callback(true),
            error => callback(error.Error == BackendError.InvalidEmailAddress)
        );

    /// <summary>Removes the account on the backend. The caller then resets the game.</summary>
    public void ResetCurrentAccount(Action<bool> callback)
    {
        isChangingAccount = true;
        gameController.azureController.Call(
            "ClientRemoveAccountRequest",
            new { },
            isCompressed: false,
            reply =>
            {
                isChangingAccount = reply.success;
                if (!reply.success)
                    Log.Error($"[Reset] Remove failed: {reply.errorType}");
                callback(reply.success);
            }
        );
    }

    public void ShowAccountBannedScreen()
    {
        gameController.navigationController.PopAllViewController();
        gameController.hudVC.simpleLoadingScreenVc.HideForAll();
        gameController.hudVC.ShowLockScreen();
        string code = GetSupportCode();
        GeneralDialogVC.Tell(
            gameController,
            Texts.Get("General/Oops"),
            Texts.Get("Account/Banned", "\u200E" + code),
            then: () => Links.Mail(gameController, MailSubject("Account disabled", code)),
            button: Texts.Get("Settings/ContactButton")
        );
    }

    private void RegisterContactEmail(string email, int retryCount) =>
        this.Ask(
            Backend.AddOrUpdateContactEmail(email),
            failed: _ =>
            {
                if (retryCount < ContactEmailRetries)
                    RegisterContactEmail(email, retryCount + 1);
            }
        );

    /// <summary>
    /// The device stays with its own account if this version cannot play the other one's hero, or if the player does not give up his own
    /// for him.
    /// </summary>
    private void MoveIfWanted(LoginResult login, Action moving)
    {
        // It is his own account: the next start compares his hero with the cloud's, and asks if he was played elsewhere.
        if (login.PlayerId == uid && gameController.GetPlayedHero() is { IsWithoutHero: false })
        {
            moving();
            StartAnew();
            return;
        }
        this.Ask(Backend.GetUserData(0), reply => Decide(CopyIn(reply)), error => OfferRetry(error, () => MoveIfWanted(login, moving)));

        void Decide(SaveCopy? copy)
        {
            if (copy is { IsFromNewerVersion: true })
                gameController.TellOfNewerSave(copy, StartAnew);
            else if (copy != null && gameController.GetPlayedHero() is { } own && own.IsFurtherThan(copy))
            {
                gameController.hudVC.simpleLoadingScreenVc.Hide(this);
                MergeConflictVC.AskToGiveUp(
                    gameController,
                    "Account/LoginLoss",
                    own,
                    isGivenUp => (isGivenUp ? Move : (Action)StartAnew)()
                );
            }
            else
                Move();
        }

        void Move()
        {
            SetUid(login);
            moving();
            LinkNativeToSocialAccount();
        }
    }

    private void LinkNativeToSocialAccount() =>
        this.Ask(Backend.LinkDeviceId(GetDeviceIdentifier()), LoadUserData, error => OfferRetry(error, LinkNativeToSocialAccount));

    private void ApplyProfile(PlayerProfile? profile)
    {
        playerName = profile?.DisplayName ?? "";
        if (playerName != "")
            gameController.characterController.playerName = playerName;
        dateCreated = profile?.Created ?? Scene.Clock.DeviceTime;
        if (profile?.TotalValueInUsd > 0)
            gameController.iapController.isPayingUser = true;

        gameController.linkedEmail = profile?.LinkedPlatforms != null ? FirstOf(profile.ContactEmails) ?? "" : "";
        gameController.emailLinked = gameController.linkedEmail != "";
        gameController.appleLinked = profile?.LinkedPlatforms?.Contains("Apple") == true;
    }

    private void SetUid(LoginResult login)
    {
        uid = login.PlayerId;
        entityUid = login.EntityId;
        sessionTicket = login.SessionTicket;
        if (Store.GetText(UserIdKey) != uid)
        {
            Store.Set(UserIdKey, uid);
            gameController.FlushStore();
        }
        string? before = Store.GetText(DataOwnerKey);
        if (before != uid)
            ChangeCloud(before, uid);
        gameController.guildController.ChangeAccount(before, uid);
    }

    private static string? FirstOf(List<string>? addresses) => addresses?.Find(address => !string.IsNullOrEmpty(address));
}
