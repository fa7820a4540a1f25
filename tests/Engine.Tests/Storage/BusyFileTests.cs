namespace Vornhollow.Engine.Tests;

/// <summary>Other systems never say that a file is busy, so the failures are those that Windows reports.</summary>
public class BusyFileTests
{
    private const int SharingViolation = unchecked((int)0x80070020),
        UnableToReplace = unchecked((int)0x80070497),
        DiskFull = unchecked((int)0x80070070);

    [TestCase(SharingViolation)]
    [TestCase(UnableToReplace)]
    public void AFileThatIsLookedIntoForAMomentIsWaitedFor(int busy)
    {
        int tries = 0;
        Assert.That(BusyFile.Await(() => ++tries < 4 ? throw new IOException("busy", busy) : "saved"), Is.EqualTo("saved"));
    }

    [TestCase(DiskFull, 2)]
    [TestCase(SharingViolation, 0)]
    public void AFileThatStaysBusyAndEveryOtherFailureIsThrown(int failure, double seconds)
    {
        int tries = 0;
        Assert.Throws<IOException>(() => BusyFile.Await<bool>(() => throw new IOException($"{++tries}", failure), seconds));
        Assert.That(tries, Is.EqualTo(1));
    }
}
