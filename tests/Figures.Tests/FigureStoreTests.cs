namespace Vornhollow.Figures.Tests;

public class FigureStoreTests
{
    private static readonly FigureMesh wolf = Species.All[0].Sculpt(FigureStore.Map);

    private string folder = null!;

    private string Cache => Path.Combine(folder, "figures");

    [SetUp]
    public void MakeFolder() => folder = Directory.CreateTempSubdirectory("figures").FullName;

    [TearDown]
    public void DeleteFolder() => Directory.Delete(folder, recursive: true);

    [Test]
    public void AFigureThatIsFinishedAfterTheEndWritesNothing()
    {
        var store = new FigureStore(Cache);
        var late = store.Get(
            "wolf",
            () =>
            {
                store.Close();
                return wolf;
            }
        );

        Assert.That(late.Shape, Is.SameAs(wolf));
        Assert.That(Directory.GetFileSystemEntries(folder), Is.Empty);
    }

    [Test]
    public void AKeptFigureIsReadUnlessItsFileIsDamaged()
    {
        Assert.That(Ask(), Is.SameAs(wolf));
        Assert.That(Ask(), Is.Not.SameAs(wolf).And.Property(nameof(wolf.Indices)).EqualTo(wolf.Indices));

        string file = Directory.GetFiles(Cache).Single();
        File.WriteAllBytes(file, File.ReadAllBytes(file)[..100]);
        Assert.That(Ask(), Is.SameAs(wolf));

        byte[] afterPowerCut = File.ReadAllBytes(file);
        afterPowerCut.AsSpan(4096, 4096).Clear();
        File.WriteAllBytes(file, afterPowerCut);
        Assert.That(Ask(), Is.SameAs(wolf), "zeros inside");

        File.WriteAllBytes(file, [255, 255, 255, 255]);
        Assert.That(Ask(), Is.SameAs(wolf), "a length that cannot be");
    }

    /// <summary>As a list of new pictures waits: each model is asked for once a frame until it is there.</summary>
    [Test, CancelAfter(60_000)]
    public void ALongQueueOfFiguresComesToItsEnd(CancellationToken stopping)
    {
        var store = new FigureStore();
        var awaited = Enumerable.Range(0, 500).Select(number => $"wolf {number}").ToList();
        while (awaited.Count > 0)
        {
            stopping.ThrowIfCancellationRequested();
            awaited.RemoveAll(name => store.Get(name, Make).IsReady);
            Thread.Yield();
        }

        static FigureMesh Make()
        {
            Thread.Sleep(1);
            return wolf;
        }
    }

    [Test]
    public void AFigureThatTheDiskDoesNotTakeIsThereAllTheSame()
    {
        File.WriteAllText(Cache, "in the way");
        Assert.That(Ask(), Is.SameAs(wolf));
    }

    [Test]
    public void ANewFigureClearsOutOtherBuildsAndTheOldestBeyondTheLimit()
    {
        Ask();
        string kept = Directory.GetFiles(Cache).Single(),
            oldest = kept.Replace(".figure", "0.figure");
        string[] litter = [Path.Combine(Cache, "of another build.figure"), kept + ".new", oldest];
        string foreign = Path.Combine(Cache, "notes.txt");
        foreach (string path in litter.Append(foreign))
            File.WriteAllText(path, "");
        using (var sparse = File.OpenWrite(oldest))
            sparse.SetLength(256 << 20);
        File.SetLastWriteTimeUtc(oldest, DateTime.UnixEpoch);

        _ = new FigureStore(Cache).Get("second wolf", () => wolf).Shape;
        Assert.That(Directory.GetFiles(Cache), Has.Length.EqualTo(3).And.SupersetOf(new[] { kept, foreign }));
    }

    private FigureMesh Ask() => new FigureStore(Cache).Get("wolf", () => wolf).Shape;
}
