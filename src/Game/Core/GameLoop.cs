namespace Vornhollow.Game;

/// <summary>One frame of the game, in its order: what the player did, the scene, the interface, the picture.</summary>
public sealed class GameLoop(Host host, Scene scene) : IDisposable
{
    private readonly FramePicture picture = new(host);

    public void Handle(InputEvent happened)
    {
        if (happened is WindowClosing && GameController.Current?.TryHoldBackClosing() == true)
            return;
        bool isTaken = host.Canvas.Handle(happened);
        // What is let go over a screen must not stay held for the world behind it, and a drag that began there crosses its buttons.
        if (!isTaken || happened is PointerMoved or PointerReleased or KeyReleased)
            scene.Handle(happened);
    }

    public void Advance(double seconds, DateTime? deviceTime = null)
    {
        if (!scene.IsPaused)
            host.View?.Advance((float)Math.Min(seconds, Clock.LongestFrame));
        scene.Frame(seconds, deviceTime);
        host.Sprites.Update();
        host.Canvas.Camera = host.View?.Camera;
        host.Canvas.WorldTakesEveryPress = host.View is BattleControllerScene;
    }

    /// <summary>The rest of a frame where there is no window.</summary>
    public void LayOut(float seconds) => host.Canvas.Advance(host.ScreenSize.Width, host.ScreenSize.Height, seconds);

    /// <summary>Draws the frame whether or not anything has changed.</summary>
    public void Draw(RenderTarget target, float seconds) => DrawIfChanged(target, seconds, isForced: true);

    /// <summary>Leaves the picture alone when it would be the same as last time, as behind a screen in which nothing moves.</summary>
    public void DrawIfChanged(RenderTarget target, float seconds, bool isForced)
    {
        host.Canvas.Refresh(target.Width, target.Height, Math.Min(seconds, (float)Clock.LongestFrame));
        if (!isForced && host.Canvas.PaintedPixels == 0 && picture.IsUnchanged(target))
            return;

        try
        {
            picture.Draw(target);
        }
        catch
        {
            target.Clear(new Vector4(0, 0, 0, 1));
            throw;
        }
        finally
        {
            // Whatever went wrong with the world, the player must still find the settings and the way out.
            host.Canvas.DrawOnto(target);
        }
        if (host.Cover == null)
            host.View?.DrawOverInterface(target);
    }

    public void Dispose() => picture.Dispose();
}
