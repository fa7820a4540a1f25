namespace Vornhollow.Game.Tests;

public class ListLettersTests : GameFixture
{
    [Test]
    public void RowsInViewKeepTheirLettersWhenALongNameScrollsOut()
    {
        var list = new ListView { SizeDelta = new Vector2(492, 800) };
        using var canvas = new Canvas();
        canvas.Add(list);
        list.Show<GeneralItemCell>(
            40,
            (row, i) => row.itemName.Text = i == 20 ? string.Join(' ', Enumerable.Repeat("Wonderful", 12)) : "Axe"
        );
        float[] sizes = [SizeAt(0), SizeAt(20), SizeAt(30), SizeAt(0)];
        Assert.That(sizes[1], Is.LessThan(sizes[0]), "the long name needs small letters");
        Assert.That(sizes[2..], Is.All.EqualTo(sizes[1]));

        float SizeAt(int row)
        {
            list.JumpToRow(row);
            canvas.Advance(450, 975, .02f);
            var names = list.Children[0]
                .Children.OfType<GeneralItemCell>()
                .Where(cell => cell.Active)
                .Select(cell => cell.itemName.Written.SmallestLetter);
            return names.Distinct().Single();
        }
    }
}
