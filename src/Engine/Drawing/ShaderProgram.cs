using System.Reflection;
using Silk.NET.OpenGL;

namespace Vornhollow.Engine;

/// <summary>
/// A linked program with the places of its uniforms. A driver may keep a megabyte for each, so all shaders from the same files share one.
/// </summary>
sealed class ShaderProgram
{
    private static readonly Dictionary<Files, ShaderProgram> shared = [];

    private readonly Files? files;
    private int users = 1;

    public sealed record Files(Assembly Assembly, string Vertex, string Fragment, string? Feature);

    public uint Id { get; }
    public Dictionary<string, int> Locations { get; } = [];

    /// <summary>The texture units, by the names of their samplers.</summary>
    public Dictionary<string, int> Units { get; } = [];

    public ShaderProgram(string name, string vertex, string fragment, Files? files = null)
    {
        this.files = files;
        Id = ShaderSource.Link(name, vertex, fragment);
        Gpu.UseProgram(Id);
        Gpu.GL.GetProgram(Id, ProgramPropertyARB.ActiveUniforms, out int count);
        for (uint i = 0; i < count; i++)
        {
            string uniform = Gpu.GL.GetActiveUniform(Id, i, out _, out UniformType type).Replace("[0]", "");
            int location = Locations[uniform] = Gpu.GL.GetUniformLocation(Id, uniform);
            if (type is not (UniformType.Sampler2D or UniformType.Sampler2DShadow))
                continue;
            Gpu.GL.Uniform1(location, Units.Count);
            Units[uniform] = Units.Count;
        }
    }

    /// <summary>Names without their endings.</summary>
    public static ShaderProgram Load(Files files)
    {
        if (shared.TryGetValue(files, out var known))
        {
            known.users++;
            return known;
        }
        var (assembly, name, fragmentName, feature) = files;
        string file = $"{fragmentName}.fs.glsl";
        string fragment =
            ShaderSource.Read(assembly, file) ?? throw new FileNotFoundException($"{file} is not embedded in {assembly.GetName().Name}");
        string vertex = ShaderSource.Read(assembly, $"{name}.vs.glsl") ?? ShaderSource.WholePicture;
        return shared[files] = new ShaderProgram(name, WithFeature(vertex), WithFeature(fragment), files);

        // The version has to stay the first line.
        string WithFeature(string source) => feature == null ? source : source.Insert(source.IndexOf('\n') + 1, $"#define {feature}\n");
    }

    /// <summary>The last of its users frees it.</summary>
    public void Release()
    {
        if (--users > 0)
            return;
        if (files != null)
            shared.Remove(files);
        Gpu.GL.DeleteProgram(Id);
        Gpu.Forget();
    }
}
