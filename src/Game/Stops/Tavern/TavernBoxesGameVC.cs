using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// Three boxes, paid for already: one holds a chest's loot, one gems, one nothing. The chosen one opens first, then the others.
/// </summary>
public class TavernBoxesGameVC : MiniGameVC
{
    private enum Prize
    {
        Loot,
        Gems,
        Nothing,
    }

    private const int Gems = 20,
        Boxes = 3,
        Swaps = 4;
    private const float Spacing = 1.12f,
        SwapSeconds = .3f,
        RattleSeconds = .45f,
        OthersOpenAt = 1.15f,
        RevealSeconds = 2.1f;

    private static readonly string[] openBoxes = ["Box of coins", "Box of gems", "Box, empty"];

    public Diorama diorama = null!;
    public List<Button> boxButtons = [];
    public Widget arrowsNode = null!;
    public Particles sparks = null!;

    private int chosen;
    private Prize prize;

    private bool IsShuffling => diorama.Age < Swaps * SwapSeconds;

    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        if (!newlyPresented)
            return;

        diorama.camera = new Camera(new Vector3(0, 4, -5.9f), new Vector3(0, .62f, 0), ViewAngle: .52f);
        for (int box = 0; box < Boxes; box++)
            diorama.Add(Diorama.Place("Box", PlaceOf(box)));
        diorama.Add(Diorama.Place("Gaming table", default));
        foreach (string model in openBoxes)
            diorama.Prepare(Things.Find(model));
        foreach (var (box, button) in boxButtons.Index())
            button.Click = () => OnBoxButtonPressed(box);
        for (int swap = 0; swap < Swaps; swap++)
            After(swap * SwapSeconds, () => gameController.sfxController.Play("Swing"));
    }

    public override void OnAppeared(bool newlyPresented) => TrackOpening(newlyPresented, "TavernBoxesGameOpened");

    public override bool CanBeClosedByBackground() => false;

    public override bool TryGoBack() => true;

    public override void DrawModels(RenderTarget target) => diorama.Draw(target);

    public void OnBoxButtonPressed(int box)
    {
        if (IsOver || IsShuffling)
            return;

        Click("TavernBoxesGameBoxPressed");
        chosen = box;
        prize = (Prize)RandomUtil.Next(Boxes);
        EndWith(prize == Prize.Nothing ? Consolation() : Reward(), RevealSeconds);
        After(
            RattleSeconds,
            () =>
            {
                gameController.sfxController.Play(prize == Prize.Nothing ? "Miss" : "Success");
                sparks.AnchoredPosition = boxButtons[box].AnchoredPosition;
                if (prize != Prize.Nothing)
                    sparks.Burst();
            }
        );
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        arrowsNode.Active = !IsOver && !IsShuffling;
        for (int box = 0; box < Boxes; box++)
            diorama.things[box] =
                IsOver ? Reveal(box)
                : IsShuffling ? Shuffle(box)
                : Beckon(box);
    }

    private static Vector3 PlaceOf(float box) => new((box - 1) * Spacing, 0, -.1f);

    private RewardsVC Reward() =>
        RewardsVC.Create(
            gameController,
            prize == Prize.Gems ? Bundle.Of(BundleEntry.OfCurrency(Currency.DiamondsId, Gems)) : ChestLoot.Roll(gameController),
            Texts.Get("Map/ChestLockpickOpened")
        );

    private GeneralDialogVC Consolation()
    {
        var dialog = ResourcesUtil.LoadGUI<GeneralDialogVC>(gameController);
        dialog.Setup(Texts.Get("Map/TavernTitle"), Texts.Get("Map/TavernChestEmpty"), Texts.Get("General/Continue"));
        return dialog;
    }

    /// <summary>The middle box changes places with its neighbours by turns.</summary>
    private PlacedThing Shuffle(int box)
    {
        float swaps = diorama.Age / SwapSeconds,
            angle = MathF.PI * (1 - MathF.Cos(swaps % 1 * MathF.PI)) / 2;
        float pivot = (int)swaps % 2 + .5f,
            arm = box - pivot;
        return Diorama.Place(
            "Box",
            Math.Abs(arm) > 1 ? PlaceOf(box) : PlaceOf(pivot + arm * MathF.Cos(angle)) + Vector3.UnitZ * arm * MathF.Sin(angle)
        );
    }

    private PlacedThing Beckon(int box)
    {
        float hop = Math.Max(0, MathF.Sin(diorama.Age * 4 - box * 1.1f) - .75f) * .45f;
        return Diorama.Place("Box", PlaceOf(box) + Vector3.UnitY * hop, boxButtons[box].IsPressed ? .92f : 1);
    }

    private PlacedThing Reveal(int box)
    {
        bool isChosen = box == chosen,
            isOpen = SinceEnd >= (isChosen ? RattleSeconds : OthersOpenAt);
        float step = Math.Min(SinceEnd / RattleSeconds, 1);
        var place = PlaceOf(box) + Vector3.UnitZ * step * (isChosen ? -.35f : .25f);
        var shown = Diorama.Place(
            isOpen ? openBoxes[((int)prize + box - chosen + Boxes) % Boxes] : "Box",
            place,
            1 + step * (isChosen ? .12f : -.15f)
        );
        return isChosen && !isOpen ? shown with { Roll = 9 * MathF.Sin(SinceEnd * 42) } : shown;
    }

    [Sample]
    private void Waiting() { }
}
