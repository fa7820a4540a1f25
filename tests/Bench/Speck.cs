/*
 * Holds a vertex that is only a 2D position, with shaders that shift it and paint it white; Parts
 * has to match both the field and the shader's input.
 */
namespace Vornhollow.Bench;

/// <summary>As little to draw as possible, so that the calls themselves are measured.</summary>
readonly record struct Speck(Vector2 Position) : IVertex
{
    /// <summary>
    /// The remainder keeps the index inside the array: vertex 70 reads joints[4].
    /// </summary>
    public const string Vertex =
            """
                #version 330
                layout(location = 0) in vec2 position;
                uniform vec2 place;
                uniform vec4 joints[66];
                void main() { gl_Position = vec4(position + place + joints[gl_VertexID % 66].xy, 0.0, 1.0); }
                """,
        Fragment =
            """
                #version 330
                out vec4 colour;
                void main() { colour = vec4(1.0); }
                """;

    public static ReadOnlySpan<VertexPart> Parts => new[] { VertexPart.Float2 };
}
