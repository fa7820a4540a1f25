namespace Vornhollow.Game;

/// <summary>Only its own answers end it. The back key does nothing here, which would otherwise ask whether to quit.</summary>
public abstract class QuestionVC : ViewController
{
    public override bool CanBeClosedByBackground() => false;

    public override bool TryGoBack() => true;
}
