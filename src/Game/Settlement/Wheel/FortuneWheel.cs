namespace Vornhollow.Game;

/// <summary>The painted wheel on its stand: slots that turn, a ring of lights, and a pointer that flicks at every spoke.</summary>
public class FortuneWheel : GameWidget
{
    private const int LightCount = 24,
        LitInARow = 15;
    private const float LightsRadius = 247,
        SlowLightSeconds = .2f,
        FastLightSeconds = .05f,
        FlickDegrees = 24;

    public Widget wheelInnerNode = null!,
        lightsNode = null!,
        pointer = null!;
    public Particles confetti = null!;

    private readonly List<FortuneWheelSlot> slots = [];
    private readonly List<Widget> lights = [];
    private float lightsRun;
    private bool isTurning,
        windsUp;

    public IReadOnlyList<FortuneWheelSlot> Slots => slots;

    /// <summary>Degrees counter-clockwise.</summary>
    public float Angle => wheelInnerNode.Rotation;

    public FortuneWheelSlot SlotUnderPointer => slots[WheelSpin.SlotAt(Angle, slots.Count)];

    public void Setup(List<WheelPrize> prizes)
    {
        if (slots.Count == 0)
            Assemble(prizes.Count);
        for (int i = 0; i < slots.Count; i++)
            slots[i].Setup(prizes[i], i, slots.Count);
    }

    public void TurnTo(float angle)
    {
        var before = SlotUnderPointer;
        if (!isTurning)
            before.ShowWon(false);
        isTurning = true;
        windsUp = angle > Angle;
        wheelInnerNode.Rotation = angle;
        if (SlotUnderPointer == before)
            return;
        gameController.sfxController.Play("WheelTick");
        pointer.Rotation = windsUp ? -FlickDegrees : FlickDegrees;
    }

    public void Celebrate()
    {
        isTurning = false;
        SlotUnderPointer.ShowWon(true);
        confetti.Burst();
        gameController.sfxController.Play("Fanfare");
    }

    protected override void Update(float seconds)
    {
        pointer.Rotation = MathF.Abs(pointer.Rotation) < .2f ? 0 : pointer.Rotation * MathF.Exp(-16 * seconds);
        lightsRun = (lightsRun + seconds / (windsUp ? SlowLightSeconds : FastLightSeconds)) % LightCount;
        float pulse = MathF.Abs(MathF.Sin(2 * (float)(gameController.Scene.Clock.RealTime % Math.PI))) / 2;
        for (int i = 0; i < lights.Count; i++)
        {
            // A band of lights runs round clockwise, the brightest ahead.
            int fromTail = (i - (int)lightsRun + LightCount) % LightCount;
            lights[i].Alpha =
                !isTurning ? pulse
                : fromTail < LitInARow ? (fromTail + 1f) / LitInARow
                : 0;
        }
    }

    private void Assemble(int slotCount)
    {
        for (int i = 0; i < slotCount; i++)
        {
            slots.Add(ScreenLoader.Load<FortuneWheelSlot>());
            wheelInnerNode.Add(slots[i]);
        }
        // It rests on any slot. From always the same one, some prizes would come up more often than others.
        wheelInnerNode.Rotation = 360f / slotCount * RandomUtil.Next(slotCount);
        for (int i = 0; i < LightCount; i++)
        {
            var (sin, cos) = MathF.SinCos((i + .5f) * MathF.Tau / LightCount);
            Place("bulb", 22);
            lights.Add(Place("bulbLit", 24));

            Widget Place(string look, float size)
            {
                var bulb = new Widget
                {
                    Look = Theme.Look(look),
                    SizeDelta = new Vector2(size),
                    AnchoredPosition = new Vector2(sin, cos) * LightsRadius,
                };
                lightsNode.Add(bulb);
                return bulb;
            }
        }
    }

    [Sample]
    private void AtRest() => Setup(gameController.fortuneWheelController.GetPrizes());
}
