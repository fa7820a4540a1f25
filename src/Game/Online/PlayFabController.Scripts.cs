using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Vornhollow.Game;

// The smaller errands: coupons and the player's name.
public partial class PlayFabController
{
    private const string CouponCheckKey = "lastCouponCheckTime",
        NameTaken = "Account/NameErrorNotAvailable";
    private const int MinutesBetweenCouponChecks = 15;

    public delegate void PlayfabRenameEventHandler(bool success, string error);

    /// <summary>
    /// Within a quarter of an hour of the last question nothing is asked and nobody is called. Nor while the backend speaks for an account
    /// that the player may yet decline.
    /// </summary>
    public void GetPendingCoupons(Action<bool, List<CouponData>?, string> callback)
    {
        if (isChangingAccount || !TryPassGate(CouponCheckKey, MinutesBetweenCouponChecks))
            return;
        this.Ask(
            Backend.ExecuteEntityCloudScript("getCouponsForPlayer", []),
            reply => Answer(ReadCoupons(reply.FunctionResult)),
            _ => Answer(null)
        );

        void Answer(List<CouponData>? coupons) => callback(coupons != null, coupons, CouponError(coupons != null));
    }

    /// <summary>Removes all of them.</summary>
    public void RemovePendingCoupon(Action<bool, string> callback)
    {
        this.Ask(Backend.ExecuteEntityCloudScript("removeCouponsForPlayer", []), reply => Answer(reply.Error == null), _ => Answer(false));

        void Answer(bool success) => callback(success, CouponError(success));
    }

    /// <param name="handler">Hears once how it ended, with the text to show when it failed.</param>
    public void UpdatePlayerName(string? newName, PlayfabRenameEventHandler handler)
    {
        if (newName == null)
            handler(false, Texts.Get("Account/NameErrorEmptyName"));
        else
            Rename(newName, errorTerm => handler(errorTerm == null, errorTerm == null ? "" : Texts.Get(errorTerm)));
    }

    /// <summary>
    /// An account of another backend may know no name yet. The hero keeps his, and tells it. Only a name that is taken needs the player;
    /// all else the next start tries again.
    /// </summary>
    private void HandInName()
    {
        string name = gameController.characterController.playerName;
        if (playerName == "" && name != "")
            Rename(
                name,
                errorTerm =>
                {
                    if (errorTerm == NameTaken && !gameController.host.Told.Contains(nameof(TellOfTakenName)))
                        gameController.WhenMapIsFree(() => TellOfTakenName(name));
                }
            );
    }

    private void TellOfTakenName(string name)
    {
        gameController.host.Told.Add(nameof(TellOfTakenName));
        GeneralDialogVC.Tell(
            gameController,
            Texts.Quote(name),
            Texts.Get(NameTaken),
            then: () => AccountVC.Present(gameController, AccountVC.OverviewTab)
        );
    }

    /// <param name="ended">Hears the term that says why it failed, or none.</param>
    private void Rename(string newName, Action<string?> ended) =>
        this.Ask(
            gameController.azureController.Post("RenamePlayer", new { NewName = newName }, uid + newName),
            reply =>
            {
                string? errorTerm = reply switch
                {
                    null => "Account/NameErrorPlayerName",
                    { success: true, items: not null } => null,
                    { errorType: ErrorType.Unavailable } => NameTaken,
                    _ => "Account/NameErrorCheckFailed",
                };
                if (errorTerm == null)
                    playerName = newName;
                ended(errorTerm);
            }
        );

    private static string CouponError(bool success) => success ? "" : Texts.Get("Settings/RedeemCodeNotFound");

    internal static List<CouponData>? ReadCoupons(JToken? result)
    {
        try
        {
            return result is JValue { Value: string text } ? ForeignJson.Read<List<CouponData>>(text) : null;
        }
        catch (JsonException e)
        {
            Log.Error($"[PlayFabController] The coupons are unreadable: {e.Message}");
            return null;
        }
    }
}
