namespace Vornhollow.Game;

/// <summary>The player's invite code, who has used it, whose code he has used himself, and the gems for both.</summary>
public class ReferralsVC : ViewController, ReferralCellListener
{
    /// <summary>With room for what may be pasted around it.</summary>
    private const int LongestCode = 40;

    public Label descriptionLabel = null!;
    public ListView list = null!;
    public ListNotice notice = null!;
    public Button registerRefereeButton = null!;

    private List<CosmosItem> loadedReferrals = [];
    private bool loadingReferrals = true,
        hasFailed;
    private string lastRedeemedCode = "";

    private LatestAnswer Answer => field ??= new(this);
    private ReferralController Referrals => gameController.referralController;

    public override void OnWillAppear(bool newlyPresented)
    {
        descriptionLabel.Text = Texts.Get("Hud/ReferralsDescription").Replace("7", Orange("7")).Replace("5", Orange("5"));
        if (newlyPresented)
            ReloadReferrals();
        else
            RefreshDisplay();
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "ReferralsOpened");

    public override void OnCloseButtonPressed() => CloseWithClick("ReferralsClosed");

    public void OnClaimPressed(ReferralCell cell)
    {
        Click();
        if (cell.cosmosItem is { } guest)
            Referrals.ClaimReferrerReward(guest.id);
        else
            Referrals.ClaimRefereeReward();
    }

    public void OnShowReferralCodeButtonPressed()
    {
        Click("ReferralShowCodePressed");
        // The code goes in last: it may begin with a 5 itself.
        const string PlaceOfCode = "\uFFFC";
        string code = gameController.playfabController.uid;
        string text = Texts
            .Get("Hud/ReferralCodeShareDescription", PlaceOfCode)
            .Replace(" 5", $" {Orange("5")}")
            .Replace(" 25 ", $" {Orange("25")} ")
            .Replace(PlaceOfCode, $"<b><color=white>{Texts.Quote(code)}</color></b>");
        GeneralDialogVC.Present(
            gameController,
            Texts.Get("Hud/ReferralCodeShareTitle"),
            text,
            Texts.Get("Hud/ReferralCodeShareCopy"),
            Texts.Get("Hud/ReferralCodeShare"),
            copiesCode =>
            {
                if (copiesCode)
                    Links.Copy(gameController, code);
                else
                    Links.Share(gameController, Referrals.GetInvitation());
            },
            SpritePath.Icon("envelope", "gold", "goldDark"),
            showClose: true
        );
    }

    public void OnRedeemReferralCodeButtonPressed()
    {
        Click("ReferralRedeemCodePressed");
        OpenRedeemDialog("");
    }

    private void OnReferralCodeRedeemed(bool success)
    {
        if (IsClosed)
            return;
        RefreshDisplay();
        if (success)
        {
            gameController.sfxController.PlaySuccess();
            return;
        }
        OpenRedeemDialog(lastRedeemedCode);
        GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/ReferralCodeFailed"), gameController);
    }

    private static string Orange(string text) => $"<color=orange>{text}</color>";

    private void OpenRedeemDialog(string code) =>
        gameController.navigationController.Present<TextFieldDialogVC>(dialog =>
        {
            dialog.inputField.Text = code;
            dialog.Setup(
                Texts.Get("Hud/ReferralCodeShareTitle"),
                Texts.Get("Hud/ReferralCodeEnterDescription"),
                Texts.Get("General/Ok"),
                Texts.Get("General/Cancel"),
                placeholder: "",
                LongestCode,
                tooShortMessage: Texts.Get("Hud/ReferralCodeFailed"),
                (isConfirmed, typed, _) =>
                {
                    if (isConfirmed)
                        Redeem(ReferralController.CodeIn(typed));
                }
            );
        });

    private void Redeem(string code)
    {
        if (Referrals.IsOwnCode(code))
        {
            GeneralDialogVC.ShowErrorDialog(Texts.Get("General/GeneralError"), gameController);
            return;
        }
        lastRedeemedCode = code;
        Referrals.RedeemReferralCode(code, gameController.hudVC.simpleLoadingScreenVc.ShowUntil<bool>(OnReferralCodeRedeemed));
    }

    private void ReloadReferrals()
    {
        loadingReferrals = true;
        loadedReferrals = [];
        RefreshDisplay();
        Referrals.LoadAllReferrals(Answer.To<List<CosmosItem>?>(OnReferralsLoaded));
    }

    private void OnReferralsLoaded(List<CosmosItem>? items)
    {
        loadingReferrals = false;
        hasFailed = items == null;
        loadedReferrals = items ?? [];
        RefreshDisplay();
    }

    private void RefreshDisplay()
    {
        registerRefereeButton.Active = !Referrals.HasReferee && Referrals.IsWithin7DaysJoiningPeriod();

        var rows = loadedReferrals.ConvertAll(guest => ListRow.Of<ReferralCell>(cell => cell.Setup(guest, this)));
        if (Referrals.HasReferee)
            rows.Insert(0, ListRow.Of<ReferralCell>(cell => cell.SetupReferee(this)));

        if (loadingReferrals)
            notice.ShowLoading();
        else if (hasFailed)
            notice.ShowFailed(Texts.Get("Account/ConnectionError"), ReloadReferrals);
        else if (rows.Count == 0)
            notice.ShowEmpty("envelope", Texts.Get("Hud/ReferralsNotFound"));
        else
        {
            notice.Hide();
            rows.Add(ListRow.Of<ReferralCell>(cell => cell.SetupFooter()));
        }
        list.Replace(rows);
    }

    private void Pretend(params (string Name, int Level)[] guests) =>
        Answer.Pretend(() =>
            OnReferralsLoaded([
                .. guests.Select(guest => new CosmosItem
                {
                    id = guest.Name,
                    player = new Player { name = guest.Name, level = guest.Level },
                }),
            ])
        );

    [Sample]
    private void Invited()
    {
        Referrals.LoadSaveGame(
            new()
            {
                refereeId = "1",
                refereeName = "Maren Thistlewood",
                claimedReferralIds = ["Odo"],
            }
        );
        Pretend(("Wilhelmina von Wolkenburg", 5), ("<size=99><b>Tags", 4), ("Odo", 31));
    }

    [Sample]
    private void Nobody()
    {
        gameController.playfabController.dateCreated = gameController.Scene.Clock.DeviceTime;
        Pretend();
    }

    [Sample]
    private void Failed() => Answer.Pretend(() => OnReferralsLoaded(null));
}
