namespace Vornhollow.Bench;

/// <summary>What the engine costs before there is any game: draws, textures, the scene, music.</summary>
sealed class EngineBench : IMeasurement
{
    private const int Draws = 1000,
        TextureSize = 724;

    public void Measure(Window window, Report report)
    {
        MeasureDrawing(window, report);
        MeasureScene(report, "10,000 idle components", 10_000, () => new Component());
        MeasureScene(report, "5,000 sleeping routines", 5_000, () => new Sleeper());
        MeasureScene(report, "4,000 components that move", 4_000, () => new Walker());
        foreach (var (tune, share) in SoundCheck.Time())
            report.Row($"the tune \"{tune}\"", $"{share:P1}", "of a core");
    }

    private static void MeasureDrawing(Window window, Report report)
    {
        using var shader = new Shader("speck", Speck.Vertex, Speck.Fragment);
        using var speck = new Mesh(new VertexBuffer<Speck>([new(new(0, 0)), new(new(.02f, 0)), new(new(0, .02f))]));
        using var specks = new Mesh(
            new VertexBuffer<Speck>([.. Enumerable.Range(0, Draws * 3).Select(i => new Speck(new(i % 3 / 50f, i % 2 / 50f)))])
        );
        using var texture = new Texture(TextureSize, TextureSize);
        using var layer = new SkiaLayer(window.Picture.Width, window.Picture.Height);
        var ranges = Enumerable.Range(0, Draws).Select(i => new MeshRange(i * 3, 3)).ToArray();
        byte[] texels = new byte[TextureSize * TextureSize * 4];
        double empty = Report.EmptyFrame(window);

        Row(
            $"{Draws} small draws, each with its place",
            () =>
            {
                for (int i = 0; i < Draws; i++)
                {
                    shader.Set("place", new Vector2(i % 40 / 20f - 1, i / 40 / 12f - 1));
                    window.Picture.Draw(speck, shader, DrawState.Solid);
                }
            }
        );
        Row($"{Draws} parts of one mesh", () => window.Picture.Draw(specks, shader, DrawState.Solid, ranges));
        Row("a texture of 2.1 MB at once", () => texture.Write(texels));
        Row("a still interface laid over the picture", () => layer.DrawOnto(window.Picture));

        void Row(string what, Action draw) =>
            report.Row(
                what,
                Report.Frame(
                    window,
                    () =>
                    {
                        window.Picture.Clear();
                        draw();
                    }
                ),
                "an empty frame",
                empty
            );
    }

    private static void MeasureScene(Report report, string what, int count, Func<Component> make)
    {
        const int Frames = 200;
        using var scene = new HeadlessScene(() =>
        {
            var crowd = new Node("Crowd");
            for (int i = 0; i < count; i++)
                crowd.Add(new Node("One") { make() });
            return crowd;
        });
        report.Row($"a frame of the scene with {what}", $"{Report.Median(() => scene.Step(Frames)) * 1000 / Frames:0.0} µs");
    }

    private sealed class Sleeper : Component
    {
        protected override void OnEnable() => After(3600, () => { });
    }

    private sealed class Walker : Component
    {
        protected override void OnFrame() => Node.LocalPosition += Vector3.UnitX;
    }
}
