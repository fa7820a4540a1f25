using Vornhollow.Figures;

namespace Vornhollow.Arena;

/// <summary>
/// An attack under way. Wait until it <see cref="HasLanded"/>, in the same frame tell the stage what came of it, and go
/// on with the fight when it <see cref="IsOver"/>.
/// </summary>
public sealed class Blow
{
    public required Fighter By { get; init; }
    public required Fighter At { get; init; }
    public Weapon Weapon { get; init; }
    public Element Element { get; init; }
    public Grade Grade { get; init; }

    /// <summary>That of the attacker when he began: a change of his pace must not turn the blow's clock back.</summary>
    internal float Pace { get; init; }

    /// <summary>What an ability adds when it hurts.</summary>
    internal Action? Mark { get; set; }

    /// <summary>The blade has come down, the arrow or spell has left.</summary>
    internal bool IsReleased { get; set; }

    /// <summary>The weapon, arrow or spell has reached its target.</summary>
    public bool HasLanded { get; internal set; }

    /// <summary>The attacker stands ready again.</summary>
    public bool IsOver { get; internal set; }
}
