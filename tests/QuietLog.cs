/// <summary>
/// Many tests make something go wrong on purpose. What is logged then goes to the test's own output, which is shown when it fails.
/// </summary>
[SetUpFixture]
public class QuietLog
{
    [OneTimeSetUp]
    public void Redirect() => Console.SetError(Console.Out);
}
