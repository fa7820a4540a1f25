using Vornhollow.Engine;

namespace Vornhollow.WorldMap;

/// <summary>What is laid over the land: rings, street names and signs.</summary>
public sealed partial class WorldRenderer
{
    private const int MostDecals = 512;
    private const float NameHeight = 6.2f,
        NamesFade = 60;

    private static readonly DrawState laidOver = DrawState.Transparent with { Cull = Cull.None };
    private static readonly Vector3 darkInk = LandTheme.Rgb(0x5C4228),
        paleInk = LandTheme.Rgb(0xFFF6DC),
        nightRim = LandTheme.Rgb(0x262244);

    private readonly Shader decal = LandShaders.Load("decal"),
        lettering = LandShaders.Load("lettering");
    private readonly VertexBuffer<Decal> decals = new(MostDecals);
    private readonly Mesh rings,
        ribbon = GroundCorner.Strips(6, 1);
    private readonly Letterings letterings = new();

    public void DrawDecals(ReadOnlySpan<Decal> wanted)
    {
        decals.Write(wanted[..Math.Min(wanted.Length, MostDecals)]);
        Prepare(decal);
        Picture.Draw(rings, decal, laidOver);
    }

    public void DrawSigns(ReadOnlySpan<Sign> signs)
    {
        SetInk(paleInk, nightRim);
        foreach (var (text, middle, height) in signs)
            if (letterings.Find(text) is { } letters)
                Write(
                    letters,
                    middle,
                    Vector3.Normalize(camera.Right) * (height * letters.Width / letters.Height),
                    Vector3.Normalize(camera.Up) * height,
                    1
                );
    }

    private void DrawStreetNames()
    {
        bool isDark = Sky.Glow > 0.6f;
        SetInk(isDark ? paleInk * 0.9f : darkInk, isDark ? nightRim : paleInk);
        float reach = MathF.Min(camera.HazeStart, 260);
        foreach (var cells in Visible)
        foreach (var label in cells.Tile.Content!.Labels)
        {
            float strength = MathF.Min(0.9f, (reach - Vector3.Distance(label.Middle, camera.Focus)) / NamesFade);
            if (
                strength <= 0
                || !camera.Sees(label.Middle, 30)
                || cells.Tile.HeightAt(label.Middle) > 0
                || letterings.Find(label.Name, label.Latin) is not { } letters
            )
                continue;
            float aspect = letters.Width / (float)letters.Height,
                height = MathF.Min(NameHeight, label.Room / aspect);
            // From whichever side the camera looks, the name reads from left to right.
            var along = Vector3.Dot(label.Direction, camera.Right) < 0 ? -label.Direction : label.Direction;
            Write(
                letters,
                label.Middle with
                {
                    Y = 0.25f,
                },
                along * (height * aspect),
                new Vector3(-along.Z, 0, along.X) * height,
                strength
            );
        }
    }

    private void SetInk(Vector3 ink, Vector3 rim)
    {
        lettering.Set("ink", ink);
        lettering.Set("rim", rim);
    }

    private void Write(Texture letters, Vector3 middle, Vector3 across, Vector3 upward, float strength)
    {
        lettering.Set("letters", letters);
        lettering.Set("middle", middle);
        lettering.Set("across", across);
        lettering.Set("upward", upward);
        lettering.Set("strength", strength);
        Picture.Draw(ribbon, lettering, laidOver);
    }
}
