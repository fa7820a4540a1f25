namespace Vornhollow.Arena;

/// <summary>A corner before it is lit.</summary>
readonly record struct ClayCorner(Vector3 Place, Vector3 Normal, Paint Paint);

/// <summary>
/// Builds scenery out of a few rounded and cut solids. Every facet gets a slightly different shade, which makes large
/// surfaces look worked by hand.
/// </summary>
sealed class Clay(int seed)
{
    private readonly Random random = new(seed);

    public List<ClayCorner> Corners { get; } = [];

    /// <summary>Where the next pieces go.</summary>
    public Matrix4x4 Frame { get; set; } = Matrix4x4.Identity;

    public float Dice(float from, float to) => from + (to - from) * random.NextSingle();

    /// <summary>Builds something at a spot, turned (radians) and scaled.</summary>
    public void At(Vector3 place, float turn, float size, Action build)
    {
        var outer = Frame;
        Frame = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(turn) * Matrix4x4.CreateTranslation(place) * outer;
        build();
        Frame = outer;
    }

    /// <summary>A lump with cut facets: leaves, stones, snow, clouds. Roughness moves its corners; the wind moves its top most.</summary>
    public void Blob(Vector3 centre, Vector3 radii, Paint paint, float roughness = .12f, int rows = 5)
    {
        int columns = rows + 3;
        var points = new Vector3[rows + 1, columns];
        for (int row = 0; row <= rows; row++)
        {
            float fall = row * MathF.PI / rows;
            float lump = Dice(1 - roughness, 1 + roughness);
            for (int column = 0; column < columns; column++)
            {
                var (sin, cos) = MathF.SinCos((column + row % 2 * .5f) * MathF.Tau / columns);
                if (row > 0 && row < rows)
                    lump = Dice(1 - roughness, 1 + roughness);
                points[row, column] = centre + radii * lump * new Vector3(cos * MathF.Sin(fall), MathF.Cos(fall), sin * MathF.Sin(fall));
            }
        }
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                // Every other row is turned by half a column, so the short diagonal changes sides.
                int next = (column + 1) % columns;
                Vector3 a = points[row, column],
                    b = points[row, next],
                    c = points[row + 1, column],
                    d = points[row + 1, next];
                if (row % 2 == 0)
                {
                    Facet(a, b, c, centre, paint, row > 0, softness: .55f, radii);
                    Facet(b, c, d, centre, paint, row < rows - 1, softness: .55f, radii);
                }
                else
                {
                    Facet(a, c, d, centre, paint, row < rows - 1, softness: .55f, radii);
                    Facet(a, b, d, centre, paint, row > 0, softness: .55f, radii);
                }
            }
        }
    }

    /// <summary>Turns a line of (radius, height) points round the upright axis.</summary>
    public void Lathe(Vector3 foot, int sides, Paint paint, params ReadOnlySpan<(float Radius, float Height)> line)
    {
        float turn = Dice(0, 1);
        for (int ring = 0; ring + 1 < line.Length; ring++)
        {
            var (low, high) = (line[ring], line[ring + 1]);
            // Seen from a point inside this ring all its faces look outwards, also those of a flat lid.
            var inside = foot + new Vector3(0, (low.Height + high.Height) / 2 - (low.Radius - high.Radius) * .5f, 0);
            for (int side = 0; side < sides; side++)
            {
                Vector3 a = At(low, side),
                    b = At(low, side + 1),
                    c = At(high, side),
                    d = At(high, side + 1);
                Facet(a, b, c, inside, paint, low.Radius > 0);
                Facet(b, c, d, inside, paint, high.Radius > 0);
            }
        }

        Vector3 At((float Radius, float Height) point, int side)
        {
            var (sin, cos) = MathF.SinCos((side + turn) * MathF.Tau / sides);
            return foot + new Vector3(cos * point.Radius, point.Height, sin * point.Radius);
        }
    }

    /// <summary>A box on its foot, narrower at the top if it tapers.</summary>
    public void Block(Vector3 foot, Vector3 size, Paint paint, float taper = 1, float turn = 0)
    {
        var (sin, cos) = MathF.SinCos(turn);
        Span<Vector3> corners = stackalloc Vector3[8];
        for (int i = 0; i < 8; i++)
        {
            float share = i < 4 ? 1 : taper,
                x = (i % 4 is 0 or 3 ? -.5f : .5f) * size.X * share,
                z = (i % 4 < 2 ? -.5f : .5f) * size.Z * share;
            corners[i] = foot + new Vector3(x * cos + z * sin, i < 4 ? 0 : size.Y, z * cos - x * sin);
        }
        var middle = foot + new Vector3(0, size.Y / 2, 0);
        for (int i = 0; i < 4; i++)
            Quad(corners[i], corners[(i + 1) % 4], corners[(i + 1) % 4 + 4], corners[i + 4], middle, paint);
        Quad(corners[4], corners[5], corners[6], corners[7], middle, paint);
        if (foot.Y > .05f)
            Quad(corners[0], corners[1], corners[2], corners[3], middle, paint);
    }

    /// <summary>A bent rod: trunks, branches, posts, bones. A radius of 0 ends in a point.</summary>
    public void Rod(Paint paint, int sides, params ReadOnlySpan<(Vector3 Place, float Radius)> path)
    {
        for (int i = 0; i + 1 < path.Length; i++)
        {
            var (from, to) = (path[i], path[i + 1]);
            // Neighbouring pieces share the direction of their joint, or it would gape.
            Vector3 before = Along(path, i),
                after = Along(path, i + 1),
                middle = (from.Place + to.Place) / 2;
            for (int side = 0; side < sides; side++)
            {
                Vector3 a = Rim(from, before, side, sides),
                    b = Rim(from, before, side + 1, sides),
                    c = Rim(to, after, side, sides),
                    d = Rim(to, after, side + 1, sides);
                Facet(a, b, c, middle, paint, from.Radius > 0);
                Facet(b, c, d, middle, paint, to.Radius > 0);
            }
        }

        static Vector3 Along(ReadOnlySpan<(Vector3 Place, float Radius)> path, int at) =>
            Vector3.Normalize(path[Math.Min(at + 1, path.Length - 1)].Place - path[Math.Max(at - 1, 0)].Place);

        static Vector3 Rim((Vector3 Place, float Radius) at, Vector3 along, int side, int sides)
        {
            var across = Vector3.Normalize(Vector3.Cross(along, MathF.Abs(along.Y) > .9f ? Vector3.UnitX : Vector3.UnitY));
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / sides);
            return at.Place + (across * cos + Vector3.Cross(along, across) * sin) * at.Radius;
        }
    }

    /// <summary>A thin piece seen from both sides: leaves, blades of grass, cloth. It takes its light mostly from above.</summary>
    public void Leaf(Paint paint, params ReadOnlySpan<Vector3> outline)
    {
        for (int i = 1; i + 1 < outline.Length; i++)
        {
            Vector3 a = outline[0],
                b = outline[i],
                c = outline[i + 1],
                normal = Vector3.Cross(c - a, b - a);
            var light = Vector3.Normalize(Vector3.Normalize(normal) * (normal.Y < 0 ? -.45f : .45f) + Vector3.UnitY);
            Add(a, b, c, light, paint);
            Add(a, c, b, light, paint);
        }
    }

    /// <summary>A flat four-cornered face that looks away from a point.</summary>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 inside, Paint paint)
    {
        var shade = paint.Times(Dice(.965f, 1.035f));
        Add(a, b, c, inside, shade, 0, default);
        Add(a, c, d, inside, shade, 0, default);
    }

    private void Facet(
        Vector3 a,
        Vector3 b,
        Vector3 c,
        Vector3 inside,
        Paint paint,
        bool exists,
        float softness = 0,
        Vector3 radii = default
    )
    {
        if (exists)
            Add(a, b, c, inside, paint.Times(Dice(.95f, 1.05f)), softness, radii);
    }

    private void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 inside, Paint paint, float softness, Vector3 radii)
    {
        // The world is left-handed, which turns the cross product round.
        var normal = Vector3.Cross(c - a, b - a);
        if (normal.LengthSquared() < 1e-12f)
            return;
        if (Vector3.Dot(normal, a - inside) < 0)
            (b, c, normal) = (c, b, -normal);
        normal = Vector3.Normalize(normal);
        foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
            Add(
                corner,
                softness > 0 ? Vector3.Lerp(normal, Vector3.Normalize((corner - inside) / (radii * radii)), softness) : normal,
                paint
            );
    }

    private void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 normal, Paint paint)
    {
        Add(a, normal, paint);
        Add(b, normal, paint);
        Add(c, normal, paint);
    }

    private void Add(Vector3 corner, Vector3 normal, Paint paint) =>
        Corners.Add(new ClayCorner(Vector3.Transform(corner, Frame), Vector3.Normalize(Vector3.TransformNormal(normal, Frame)), paint));
}
