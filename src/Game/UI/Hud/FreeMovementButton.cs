using static Vornhollow.Game.Currency;

namespace Vornhollow.Game;

/// <summary>Starts, pauses and stops free movement. Its ring shows the time that is left, and it pulses while the hero is away.</summary>
public class FreeMovementButton : GameWidget
{
    private const float PulseMiddle = 1.075f,
        PulseSwing = .075f,
        SecondsBetweenNudges = .8f;

    public Button button = null!;
    public Ring freeMovementProgressImage = null!;
    public Widget freeMovementGlowBg = null!,
        freeMovementPauseNode = null!;

    private const int NudgesBeforeQuestion = 2;

    private float untilNudge;
    private int nudges;
    private bool isOnTheWay;

    private Currency? Time => gameController.walletController.GetCurrency(MovementId);
    private bool IsUsedUp => Time?.balance.GetValue() <= 0;

    public void OnFreeMovementToggleButtonPressed()
    {
        if (Time is not { } time)
            return;
        switch (time.usingMode)
        {
            case UsingMode.Paused when IsUsedUp:
                Ask(
                    Texts.Get("Map/MovementNoneDialog"),
                    "Inventory/FullOpenShop",
                    GetStopTerm(),
                    buysMore =>
                    {
                        if (buysMore)
                            OpenShop();
                        else
                            Set(UsingMode.NotUsing);
                    }
                );
                break;
            case UsingMode.Paused:
                Ask(
                    Texts.Get("Map/MovementPausedDialog"),
                    "General/Start",
                    GetStopTerm(),
                    goesOn => Set(goesOn ? UsingMode.Using : UsingMode.NotUsing)
                );
                break;
            case UsingMode.Using:
                var dialog = Ask(
                    Texts.Get("Map/MovementStopDialog"),
                    GetStopTerm(),
                    "Map/MovementStopDialogPause",
                    stops => Set(stops ? UsingMode.NotUsing : UsingMode.Paused)
                );
                dialog.vcTag = "FreeMovementStopDialog";
                break;
            case UsingMode.NotUsing when IsUsedUp:
                Ask(Texts.Get("Map/MovementNoneDialog"), "Inventory/FullOpenShop", null, _ => OpenShop());
                break;
            default:
                Ask(DescribeStart(time), "General/Start", "Inventory/FullOpenShop", OnStartAnswered);
                break;
        }
    }

    protected override void Update(float seconds)
    {
        if (Time is not { } time)
            return;
        bool isAway = time.usingMode != UsingMode.NotUsing;
        freeMovementProgressImage.Sweep = MathF.Round(360 * Math.Clamp((float)time.balance.GetValue() / time.maxBalance, 0, 1));
        freeMovementPauseNode.Active = time.usingMode == UsingMode.Paused;
        freeMovementGlowBg.Active = isAway;
        if (time.usingMode == UsingMode.Using)
            nudges = 0;
        float pulse = (float)Math.Sin(Math.Tau * gameController.Scene.Clock.RealTime);
        button.LocalScale = new Vector2(isAway ? PulseMiddle + PulseSwing * pulse : 1);

        // Whoever has come to the end of his time is told why he stands still, once he looks at the map.
        if (time.usingMode != UsingMode.Paused)
            isOnTheWay = time.usingMode == UsingMode.Using;
        else if (isOnTheWay && gameController.IsMapUncovered)
        {
            isOnTheWay = false;
            if (IsUsedUp)
                OnFreeMovementToggleButtonPressed();
        }

        // Whoever tries to walk and cannot is shown where to ask.
        untilNudge -= seconds;
        if (untilNudge > 0 || !gameController.mapController.controls.IsHeldBack)
            return;
        untilNudge = SecondsBetweenNudges;
        Play("nudge");
        // Once after each journey it also tells him why. That his time is over he has read already.
        bool hasReadIt = time.usingMode == UsingMode.Paused && IsUsedUp;
        if (!hasReadIt && ++nudges == NudgesBeforeQuestion)
            OnFreeMovementToggleButtonPressed();
    }

    private static string GetStopTerm() =>
        GameController.loadMode switch
        {
            GameController.LoadMode.Portal => "Map/MovementStopDialogStopTower",
            GameController.LoadMode.GuildPortal => "Map/MovementStopDialogStopPortal",
            GameController.LoadMode.RegionTower => "Map/MovementStopDialogStopRegionTower",
            _ => "Map/MovementStopDialogStop",
        };

    private static string DescribeStart(Currency time)
    {
        int balance = time.balance.GetValue(),
            missing = time.maxBalance - balance;
        string left = NumUtil.FormatRemainingTime(balance);
        string stock =
            missing <= 0
                ? Texts.Highlight("Map/MovementStartDialogTimeRemainingSingle", left)
                : Texts.Highlight("Map/MovementStartDialogTimeRemaining", left, NumUtil.FormatRemainingTimeRough(time.maxBalance))
                    + StringUtil.FullStop
                    + Texts.Highlight(
                        "Map/MovementStartDialogTimeFullyGenenerated",
                        NumUtil.FormatRemainingTime((long)missing * time.regenDuration)
                    );
        return $"{Texts.Get("Map/MovementStartDialog")}\n\n{stock}";
    }

    private GeneralDialogVC Ask(string text, string yesTerm, string? noTerm, GeneralDialogVC.GeneralPopupClosedEventHandler answered) =>
        GeneralDialogVC.Present(
            gameController,
            Texts.Get("General/Movement"),
            text,
            Texts.Get(yesTerm),
            noTerm == null ? null : Texts.Get(noTerm),
            answered,
            Time!.icon,
            showClose: true
        );

    private void OnStartAnswered(bool starts)
    {
        if (starts)
            Set(UsingMode.Using);
        else
            OpenShop();
    }

    private void Set(UsingMode mode)
    {
        // Every window pauses the journey, and nobody notices. But somebody who has paused himself knows.
        if (mode == UsingMode.Paused)
            nudges = NudgesBeforeQuestion;
        gameController.locationManager.SetFreeMovement(mode);
    }

    private void OpenShop() => ShopVC.Open(gameController, ShopSection.Movement);

    [Sample]
    private void Paused()
    {
        gameController.walletController.Subtract(MovementId, 100, default);
        Set(UsingMode.Paused);
    }
}
