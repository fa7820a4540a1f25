namespace Vornhollow.Engine.Tests;

public class LabelTests
{
    [Test]
    public void ANameThatIsTooLongLosesItsEndAndNotItsSize()
    {
        var name = new Label
        {
            SizeDelta = new Vector2(200, 40),
            MinSize = Label.SmallestSize,
            Wrap = false,
            Plain = true,
            Text = "Wilhelmina Wolkenbruch von Wiesengrund",
        };
        using var stage = new Stage(name);
        Assert.That(name.IsTooLong, Is.False);
        Assert.That(name.Written.SmallestLetter, Is.EqualTo(Label.SmallestSize / 2).Within(.1));
    }

    [TestCase("Donaudampfschifffahrt", 1, TestName = "A long word makes the text smaller rather than being cut")]
    [TestCase("the old road to the mill", 2, TestName = "Words with blanks between them only wrap")]
    public void ATextWithoutASmallestSizeKeepsItsWords(string text, int lines)
    {
        var label = new Label { SizeDelta = new Vector2(220, 40), Text = text };
        using var stage = new Stage(label);
        Assert.That((label.Written.LineCount, label.Written.HasCutWords), Is.EqualTo((lines, false)));
    }

    [Test]
    public void ALongTabTakesItsRoomFromTheShortOnes()
    {
        var row = new Widget { SizeDelta = new Vector2(300, 50), Flow = Flow.Row };
        foreach (string word in new[] { "All", "Legendary", "Rare" })
        {
            var tab = new Widget
            {
                Flow = Flow.Column,
                Flex = 1,
                KeepsContent = true,
            };
            tab.Add(new Label { Text = word, Wrap = false });
            row.Add(tab);
        }
        using var stage = new Stage(row);
        Assert.That(row.Children[1].Size.X, Is.EqualTo(row.Children[1].Children[0].PreferredSize().X).And.GreaterThan(101));
        Assert.That(row.Children[0].Size.X, Is.EqualTo(row.Children[2].Size.X));
        Assert.That(row.Children.Sum(tab => tab.Size.X), Is.EqualTo(300).Within(.1));
    }
}
