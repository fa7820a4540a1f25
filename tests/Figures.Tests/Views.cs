namespace Vornhollow.Figures.Tests;

/// <summary>What of a figure is seen.</summary>
static class Views
{
    /// <summary>Draws the mesh from four sides, two pixels to a centimetre, and counts the pixels of each slot.</summary>
    public static Dictionary<Slot, int> CountPixels(this FigureMesh mesh)
    {
        Dictionary<(int Side, int X, int Y), (float Depth, Slot Slot)> nearest = [];
        for (int side = 0; side < 4; side++)
        {
            var view = Matrix4x4.CreateRotationY(side * MathF.PI / 2) * Matrix4x4.CreateScale(200);
            foreach (var triangle in mesh.Indices.Chunk(3))
            {
                Vector3 a = Corner(0),
                    b = Corner(1),
                    c = Corner(2),
                    low = Vector3.Min(a, Vector3.Min(b, c)),
                    high = Vector3.Max(a, Vector3.Max(b, c));
                float area = Cross(a, b, c);
                for (int x = (int)MathF.Ceiling(low.X); x <= high.X; x++)
                for (int y = (int)MathF.Ceiling(low.Y); y <= high.Y; y++)
                {
                    Vector3 pixel = new(x, y, 0),
                        weights = new Vector3(Cross(pixel, b, c), Cross(a, pixel, c), Cross(a, b, pixel)) / area;
                    float depth = Vector3.Dot(weights, new(a.Z, b.Z, c.Z));
                    bool isInside = weights is { X: >= 0, Y: >= 0, Z: >= 0 };
                    if (isInside && (!nearest.TryGetValue((side, x, y), out var before) || depth > before.Depth))
                        nearest[(side, x, y)] = (depth, mesh.Vertices[triangle[0]].Slot);
                }

                Vector3 Corner(int number) => Vector3.Transform(mesh.Vertices[triangle[number]].Position, view);
            }
        }
        return nearest.Values.CountBy(pixel => pixel.Slot).ToDictionary();

        static float Cross(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).Z;
    }
}
