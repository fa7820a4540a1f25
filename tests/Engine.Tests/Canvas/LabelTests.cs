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
    public void TabsBesideEachOtherAreWrittenInOneSize()
    {
        var tabs = new Tabs { SizeDelta = new Vector2(300, 50), Flow = Flow.Row };
        var labels = new[] { "All", "Legendary creatures" }
            .Select(text => new Label
            {
                Text = text,
                MinSize = 10,
                Wrap = false,
            })
            .ToList();
        foreach (var label in labels)
        {
            var tab = new Tab { SizeDelta = new Vector2(150, 50), Flow = Flow.Column };
            tab.Add(label);
            tabs.Add(tab);
        }
        using var stage = new Stage(tabs);
        float small = labels[1].Written.SmallestLetter;
        Assert.That(small, Is.LessThan(Theme.Text("label").Size / 2 - 2));
        Assert.That(labels[0].Written.SmallestLetter, Is.EqualTo(small).Within(.01));

        labels[0].Text = "None";
        Assert.That(labels[0].Written.SmallestLetter, Is.EqualTo(small).Within(.01), "also when its text changes");

        labels[1].Text = "Rare";
        stage.Frame();
        Assert.That(labels[0].Written.SmallestLetter, Is.GreaterThan(small + 2), "the long word is gone");
    }

    [TestCase(450, 975, 1190, 1)]
    [TestCase(450, 688, 983, 1.2f, TestName = "In a low window a screen becomes lower, and its letters larger")]
    [TestCase(1366, 768, 983, 1.2f, TestName = "So it does on a low screen that is filled")]
    [TestCase(1920, 1080, 1190, 1, TestName = "A high window needs no such thing")]
    public void AScreenGivesWayBeforeItsLettersDo(int width, int height, float screenHeight, float scale)
    {
        var screen = new Screen { SizeDelta = new Vector2(580, 1190), MinHeight = 980 };
        using var canvas = new Canvas();
        canvas.Add(screen);
        canvas.Advance(width, height, .1f);
        Assert.That(screen.Size.Y, Is.EqualTo(screenHeight).Within(1));
        Assert.That(screen.FullScale, Is.EqualTo(scale).Within(.01));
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
