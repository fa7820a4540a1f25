namespace Vornhollow.Engine;

/// <summary>Lifts what lies above 2 kHz by some 4 dB. Strings and pipes made of delay lines sound as if a blanket hung before them.</summary>
struct Brightness
{
    private const float Speed = 2 * MathF.PI * 2000 / Signal.Rate,
        Lift = .8f;

    private float low;

    public float Next(float input) => input + Lift * (input - (low += (input - low) * Speed));
}
