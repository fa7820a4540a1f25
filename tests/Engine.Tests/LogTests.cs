namespace Vornhollow.Engine.Tests;

public class LogTests
{
    private sealed class Refusing(Exception reason) : MemoryStream
    {
        public override void Write(ReadOnlySpan<byte> bytes) => throw reason;

        public override void Write(byte[] bytes, int offset, int count) => throw reason;
    }

    [TestCase(typeof(IOException), TestName = "A full disk or a terminal that was closed costs the log, not the game")]
    [TestCase(typeof(UnauthorizedAccessException), TestName = "So does a program that was started without an output")]
    public void ALogThatCannotBeWritten(Type reason)
    {
        var (output, errors) = (Console.Out, Console.Error);
        var log = new StreamWriter(new Refusing((Exception)Activator.CreateInstance(reason)!)) { AutoFlush = true };
        Console.SetOut(log);
        Console.SetError(log);
        try
        {
            Assert.That(() => Console.WriteLine("the log refuses"), Throws.TypeOf(reason));
            Assert.That(() => Log.Info("[Test] something is well"), Throws.Nothing);
            Assert.That(() => Log.Error("[Test] something has failed"), Throws.Nothing);
        }
        finally
        {
            Console.SetOut(output);
            Console.SetError(errors);
        }
    }
}
