using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>What a piece of scenery is made of: its colour, how much it shines by itself, and how far the wind moves it.</summary>
readonly record struct Paint(Vector3 Colour, float Glow = 0, float Sway = 0)
{
    public static implicit operator Paint(string hex) => new(Palette.Hex(hex));

    public Paint Times(float brightness) => this with { Colour = Colour * brightness };
}
