using SkiaSharp;

namespace Vornhollow.Arena;

// Light and shadow are painted last, so that the card has nothing left to do.
partial class Ground
{
    /// <summary>
    /// Puts the painting into the light: soft shadows of everything that stands on it, and pools of lamp light.
    /// </summary>
    public byte[] Finish(Light light, IReadOnlyList<ClayCorner> corners, IReadOnlyList<Lamp> lamps)
    {
        Canvas.RotateRadians(-Heading);
        Vector3 open = light.On(Vector3.UnitY),
            shaded = light.SkyColour;
        Multiply(canvas => canvas.Clear(ToColor(Vector3.Min(open, Vector3.One))));
        if (light.SunColour != default)
            DrawShadow(corners, light.Sun, .05f, ToColor(shaded / open));
        DrawShadow([.. corners.Where(corner => corner.Place.Y < .35f)], Vector3.UnitY, .16f, new SKColor(120, 112, 135));
        foreach (var lamp in lamps)
            DrawPool(lamp);

        using var picture = surface.Snapshot();
        var pixels = new byte[Texels * Texels * 4];
        using var pixmap = picture.PeekPixels();
        pixmap.GetPixelSpan().CopyTo(pixels);
        return pixels;
    }

    private void Multiply(Action<SKCanvas> draw)
    {
        using var paint = new SKPaint { BlendMode = SKBlendMode.Multiply };
        Canvas.SaveLayer(paint);
        draw(Canvas);
        Canvas.Restore();
    }

    /// <summary>All triangles, pushed down onto the ground along the light and blurred together.</summary>
    private void DrawShadow(IReadOnlyList<ClayCorner> corners, Vector3 towardsLight, float blur, SKColor colour)
    {
        if (corners.Count == 0)
            return;
        var points = new SKPoint[corners.Count];
        for (int i = 0; i < points.Length; i++)
        {
            var place = corners[i].Place;
            float lift = MathF.Max(0, place.Y - Height(place.X, place.Z));
            var fallen = place - towardsLight * (lift / towardsLight.Y);
            points[i] = new SKPoint(fallen.X, fallen.Z);
        }
        using var softened = SKImageFilter.CreateBlur(blur, blur);
        using var layer = new SKPaint { BlendMode = SKBlendMode.Multiply, ImageFilter = softened };
        using var paint = new SKPaint { Color = colour };
        Canvas.SaveLayer(layer);
        Canvas.DrawVertices(SKVertexMode.Triangles, points, null, paint);
        Canvas.Restore();
    }

    private void DrawPool(Lamp lamp)
    {
        float height = lamp.Place.Y - Height(lamp.Place.X, lamp.Place.Z),
            reach = lamp.Reach;
        if (height > reach)
            return;
        // Dodging by this multiplies the ground by 1 + light. Any nearer to one, and red alone would be left of a dark ground.
        var light = lamp.Colour * (1 - height / reach) * 2.2f;
        light /= light + Vector3.One;
        using var fade = SKShader.CreateRadialGradient(
            new SKPoint(lamp.Place.X, lamp.Place.Z),
            reach,
            [ToColor(light, .75f), ToColor(light, .28f), ToColor(light, 0)],
            [0, .4f, 1],
            SKShaderTileMode.Clamp
        );
        // Light makes a coloured ground shine in its own colour; a plain sum would look like fog.
        using var paint = new SKPaint { Shader = fade, BlendMode = SKBlendMode.ColorDodge };
        Canvas.DrawCircle(lamp.Place.X, lamp.Place.Z, reach, paint);
    }
}
