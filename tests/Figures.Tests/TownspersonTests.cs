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

    [Test]
    public void GownsKeepTheColourOfTheirCuffsAtTheCuffs([Values("Osric", "Sela", "Drest")] string name)
    {
        const float HemHeight = 0.15f,
            FrontOfTheSkirt = 0.2f; // where the ends of a stole may hang
        var person = Townsperson.All.Single(person => person.Name == name);
        var specks = person
            .Sculpt()
            .Vertices.Where(vertex => vertex.Slot == Slot.Cloth2 && vertex.Position.Y > HemHeight && vertex.Position.Z < FrontOfTheSkirt)
            .Where(vertex => (Joint)vertex.JointA is Joint.Hips or Joint.LegL or Joint.LegR);
        Assert.That(specks.Select(vertex => vertex.Position), Is.Empty);
    }
}
