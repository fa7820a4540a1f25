using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>Picking a chest's lock: drag the pick to the hidden spot without straying too far, or pay gems.</summary>
public class ChestMiniGameVC : MiniGameVC
{
    private const float NotchWidth = 14,
        PinSpacing = 30,
        SnapSeconds = .7f,
        OpeningSeconds = 1.1f,
        CreakSeconds = .28f;
    private const string Warning = "#FF615C";

    private static readonly string[] ticks = ["LockTick0", "LockTick1", "LockTick2", "LockTick3", "LockTick4"];

    public Diorama diorama = null!;
    public LockPlate plate = null!;
    public Label headerText = null!,
        descriptionLabel = null!,
        targetLabel = null!,
        gemCostLabel = null!;
    public Button gemsButton = null!;
    public List<Widget> pins = [];
    public Particles coins = null!;

    private Chest chest = null!;
    private PlacedThing closedChest,
        openChest;
    private bool canPick,
        isSnapped;
    private float lastNotch,
        jolt,
        untilCreak;
    private int shownPercent;

    public ChestLock chestLock => chest.chestLock;

    /// <summary>From 0 far away to all of them just before the spot.</summary>
    private int SetPins =>
        chestLock.IsOpen
            ? pins.Count
            : Math.Clamp(pins.Count - (int)MathF.Ceiling((chestLock.Distance - 10) / PinSpacing), 0, pins.Count - 1);

    public void Refresh(POI poi)
    {
        chest = new Chest(poi);
        headerText.Text = Texts.Get($"Map/ChestType{chestLock.difficulty}");
        gemCostLabel.Text = $"{chest.GemCost}";

        string model = PoiKind.Of(PoiType.Chest)!.GetModel(chestLock.difficulty)!;
        closedChest = Diorama.Place(model, default, aside: 20);
        openChest = Diorama.Place(model + ", open", default, .86f, aside: 20);
        diorama.camera = new Camera(new Vector3(0, 1.55f, -3.9f), new Vector3(0, .44f, 0), ViewAngle: .44f);
        diorama.ShowLand(poi.themeConfig?.theme);
        diorama.Add(closedChest);
        diorama.Prepare(openChest.Thing);
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        string? obstacle =
            !chest.IsWithinSkill ? Texts.Get("Map/ChestLevelRequired", $"{chest.NeededLevel}")
            : chest.Lockpicks == 0 ? Texts.Get("Map/ChestLockpickRequired")
            : null;

        canPick = obstacle == null;
        isSnapped = false;
        lastNotch = chestLock.Distance;
        shownPercent = -1;
        descriptionLabel.Text = canPick
            ? Texts.Highlight("Map/ChestMoveToOpenHint", NumUtil.Format(chest.Lockpicks))
            : $"<b><color={Warning}>{obstacle}</color></b>";
        plate.LetGo();
        ShowLock();
    }

    public override void OnAppeared(bool newlyPresented)
    {
        if (!newlyPresented)
            return;
        gameController.analyticsController.Track("ChestMiniGameScreenOpened");
        gameController.tutorialController.TriggerId(TutorialId.ChestVc);
    }

    public override void OnCloseButtonPressed() => CloseWithClick("ChestMiniGameScreenClosed");

    public override void DrawModels(RenderTarget target) => diorama.Draw(target);

    public void OnGemsButtonPressed()
    {
        gameController.sfxController.PlayClick();
        GeneralDialogVC
            .Ask(gameController, Texts.Get("Map/ChestUnlockNow"), Texts.Get("Map/ChestConfirmatonDescription"), OpenWithGems)
            .SetRightButtonIcon(gameController.walletController.GetCurrencyTemplate(Currency.DiamondsId)?.icon);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        if (canPick && !isSnapped && !IsOver)
            Pick(seconds);
        MovePins(seconds);
        MoveChest(seconds);
    }

    private void Pick(float seconds)
    {
        if (plate.Hand is { } hand)
        {
            chestLock.Pull(hand, seconds);
            Listen(seconds);
        }
        ShowLock();
        if (chestLock.IsBroken)
            BreakPick();
        else if (chestLock.IsOpen)
        {
            gameController.analyticsController.Track("ChestMiniGameScreenOpen");
            Open();
        }
    }

    /// <summary>The lock is heard at once; pins and chest follow a moment later.</summary>
    private void Listen(float seconds)
    {
        float gained = lastNotch - chestLock.Distance,
            pan = chestLock.Pick.X / ChestLock.Radius / 2;
        if (Math.Abs(gained) >= NotchWidth)
        {
            gameController.sfxController.Play(ticks[gained > 0 ? Math.Min(SetPins, ticks.Length - 1) : 0], pan, gained > 0 ? 1 : .6f);
            lastNotch = chestLock.Distance;
            if (gained > 0)
                jolt = .25f + .15f * SetPins;
        }

        untilCreak -= seconds;
        if (chestLock.Strain < .15f || untilCreak > 0)
            return;
        gameController.sfxController.Play("LockStrain", pan, .4f + .6f * chestLock.Strain);
        untilCreak = CreakSeconds;
    }

    private void ShowLock()
    {
        if (canPick)
            plate.Show(chestLock, diorama.Age);
        else
            plate.ShowIdle();
        if (shownPercent == chestLock.Percent)
            return;
        shownPercent = chestLock.Percent;
        targetLabel.Text = canPick ? NumUtil.WithPercentSign($"{shownPercent}") : "-";
        targetLabel.Color = plate.Colour;
    }

    private void MovePins(float seconds)
    {
        const float Lift = 14,
            Haste = 16;
        int set =
            IsOver ? pins.Count
            : canPick && !isSnapped ? SetPins
            : 0;
        for (int i = 0; i < pins.Count; i++)
        {
            var place = pins[i].AnchoredPosition;
            float goal = i < set ? Lift : 0,
                lift = Math.Abs(goal - place.Y) < .2f ? goal : float.Lerp(goal, place.Y, MathF.Exp(-Haste * seconds));
            pins[i].AnchoredPosition = place with { Y = lift };
            pins[i].Alpha = .3f + .7f * lift / Lift;
        }
    }

    private void MoveChest(float seconds)
    {
        const float HopSeconds = .4f;
        jolt *= MathF.Exp(-7 * seconds);
        float hop = IsOver && SinceEnd < HopSeconds ? .1f * MathF.Sin(SinceEnd / HopSeconds * MathF.PI) : .04f * jolt;
        diorama.things[0] = (IsOver ? openChest : closedChest) with
        {
            Place = Vector3.UnitY * hop,
            Roll = 5 * jolt * MathF.Sin(diorama.Age * 38),
        };
    }

    private void BreakPick()
    {
        gameController.analyticsController.Track("ChestMiniGameScreenLockpickBreak");
        gameController.sfxController.PlayLockpickBreak();
        chest.BreakPick();

        isSnapped = true;
        jolt = 1;
        plate.Snap();
        After(
            SnapSeconds,
            () =>
                GeneralDialogVC.OfferRetry(gameController, Texts.Get("Map/CheckLockpickBreak"), icon: ItemPictures.PathOf(ItemId.LockPick))
        );
    }

    private void OpenWithGems()
    {
        if (!chest.TryPayGems())
        {
            int missing = chest.GemCost - gameController.walletController.GetBalance(Currency.DiamondsId);
            GeneralDialogVC.ShowNotEnoughHardCurrencyDialog(gameController, missing);
            return;
        }
        gameController.analyticsController.Track(
            "ChestMiniGameScreenGemsOpen",
            AnalyticsParameterName.tag,
            $"Difficulty{chestLock.difficulty}"
        );
        Open();
    }

    private void Open()
    {
        gameController.sfxController.PlayChestOpen();
        EndWith(RewardsVC.Create(gameController, chest.Open(), Texts.Get("Map/ChestLockpickOpened")), OpeningSeconds);

        plate.Spring();
        coins.Burst();
        gemsButton.Enabled = false;
        targetLabel.Text = NumUtil.WithPercentSign("100");
        targetLabel.Color = plate.Colour;
        descriptionLabel.Text = $"<b>{Texts.Get("Map/ChestLockpickOpened")}</b>";
    }

    [Sample]
    private void Wooden() => ShowSample(difficulty: 0);

    [Sample]
    private void BeyondSkill() => ShowSample(difficulty: 2);

    [Sample]
    private void WithoutLockpick()
    {
        var inventory = gameController.inventoryController;
        inventory.SubtractStackable(ItemId.LockPick, inventory.GetAmount(ItemId.LockPick));
        ShowSample(difficulty: 0);
    }

    private void ShowSample(int difficulty) =>
        Refresh(
            Enumerable
                .Range(0, 100)
                .Select(id => new POI
                {
                    gameController = gameController,
                    poiType = PoiType.Chest,
                    poiId = id,
                })
                .First(chest => chest.GetChestDifficulty() == difficulty)
        );
}
