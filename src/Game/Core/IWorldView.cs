namespace Vornhollow.Game;

/// <summary>A 3D picture that fills the window under the interface: the map or the battle.</summary>
public interface IWorldView
{
    /// <summary>What panels that stand by a point of the world go by.</summary>
    Camera Camera { get; }

    /// <summary>Then its photo can do without the card's help, which is dear.</summary>
    bool SmoothsItsEdges => false;

    /// <summary>Before the scene's frame, for what routines wait for. Also called without a window.</summary>
    void Advance(float seconds) { }

    void Draw(RenderTarget target);

    /// <summary>For a picture to share: framed for the target's shape instead of the window's, without signs and aids.</summary>
    void DrawPhoto(RenderTarget target) => Draw(target);

    void DrawOverInterface(RenderTarget target) { }
}
