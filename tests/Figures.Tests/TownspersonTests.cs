namespace Vornhollow.Figures.Tests;

public class TownspersonTests
{
    [Test]
    public void EverybodyCanBeModelledForTheMap([Range(1, 19)] int id)
    {
        var shape = Townsperson.Get(id).Sculpt(FigureStore.Map);
        Assert.That(shape.Vertices, Has.Length.InRange(50, 2600), "too much for a crowd on the map");
        Assert.That(shape.Vertices.All(vertex => float.IsFinite(vertex.Position.LengthSquared())));
    }
}
