using Vornhollow.Engine;

namespace Vornhollow.WorldMap;

/// <summary>The plants of one region that a picture shows, drawn with one call for each model.</summary>
sealed class Flora(LandTheme theme) : IDisposable
{
    private const int Capacity = 8192;
    private const float FarTrees = 260,
        SmallPlantsEnd = 290;

    private readonly ModelBatch[] near = [.. Enum.GetValues<Decor>().Select(kind => new ModelBatch(Plants.Model(theme, kind), Capacity))];
    private readonly ModelBatch[] far = [.. FarPlants.Kinds.Select(kind => new ModelBatch(FarPlants.Model(theme, kind), Capacity))];

    public bool IsEmpty { get; private set; } = true;

    public void Clear()
    {
        foreach (var batch in near)
            batch.Clear();
        foreach (var batch in far)
            batch.Clear();
        IsEmpty = true;
    }

    /// <param name="distance">Of the cell from where the camera stands in an upright window.</param>
    public void Add(TileContent content, int cell, float distance, Layers shown)
    {
        IsEmpty = false;
        if (shown.HasFlag(Layers.Trees))
            for (int kind = 0; kind < far.Length; kind++)
                (distance > FarTrees ? far : near)[kind].Add(content.PlantsOf(cell, kind));
        if (shown.HasFlag(Layers.SmallPlants) && distance < SmallPlantsEnd)
            for (int kind = far.Length; kind < near.Length; kind++)
                near[kind].Add(content.PlantsOf(cell, kind));
    }

    /// <summary>Answers the number of triangles.</summary>
    public int Draw(RenderTarget target, Shader shader)
    {
        int triangles = 0;
        foreach (var batches in (ReadOnlySpan<ModelBatch[]>)[near, far])
        foreach (var batch in batches)
        {
            batch.Draw(target, shader);
            triangles += batch.Triangles;
        }
        return triangles;
    }

    public void Dispose()
    {
        foreach (var batch in near.Concat(far))
            batch.Dispose();
    }
}
