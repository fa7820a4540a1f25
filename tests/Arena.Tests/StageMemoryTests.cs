using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena.Tests;

/// <summary>Every restart of the game makes a new stage.</summary>
public class StageMemoryTests
{
    [Test]
    public void AStageFreesAllThatItHasOnTheGraphicsCard()
    {
        var figures = new FigureRenderer();
        int[] before = CountObjects();
        using (var stage = new BattleStage(figures))
            stage.Show(TestStage.Meadow);
        Assert.That(CountObjects(), Is.EqualTo(before), "shaders, textures, buffers, vertex arrays, framebuffers");
    }

    private static int[] CountObjects()
    {
        const int MoreThanThereAre = 2000;
        Gpu.UseProgram(0); // a shader that is deleted while it is in use stays until the next is used
        Predicate<uint>[] kinds = [Gpu.GL.IsProgram, Gpu.GL.IsTexture, Gpu.GL.IsBuffer, Gpu.GL.IsVertexArray, Gpu.GL.IsFramebuffer];
        return Array.ConvertAll(kinds, isOne => Enumerable.Range(1, MoreThanThereAre).Count(id => isOne((uint)id)));
    }
}
