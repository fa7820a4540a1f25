namespace Vornhollow.Game.Tests;

public class ListTests : GameFixture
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

    [TestCase(0, 0, 2, TestName = "Two quick presses count although the list is drawn anew between them")]
    [TestCase(200, 0, 2, TestName = "They do so where the first row has just scrolled out")]
    [TestCase(0, 1, 1, TestName = "The row that moves up is spared by the second half of a double click")]
    public void TwoQuickPressesMeanTheSameRow(int scrolledBy, int rowsThatGo, int expected)
    {
        int presses = 0,
            rows = 12;
        var list = new ListView { SizeDelta = new Vector2(492, 800) };
        using var canvas = new Canvas();
        canvas.Add(list);
        Draw();
        for (int offset = 0; offset <= scrolledBy; offset += 50)
        {
            list.Offset = offset;
            canvas.Advance(450, 975, .02f);
        }
        for (int press = 0; press < 2; press++)
        {
            canvas.Advance(450, 975, .02f);
            var second = new Vector2(225, 390);
            canvas.Handle(new PointerPressed(press * .1, second, PointerButton.Left));
            canvas.Handle(new PointerReleased(press * .1, second, PointerButton.Left));
        }
        Assert.That(presses, Is.EqualTo(expected));

        void Draw() =>
            list.Replace([.. Enumerable.Range(0, rows).Select(_ => new ListRow(typeof(SocialFollowCell), Fill) { Height = 170 })]);
        void Fill(Widget row) => ((SocialFollowCell)row).button.Click = OnPressed;
        void OnPressed()
        {
            presses++;
            rows -= rowsThatGo;
            Draw();
        }
    }
}
