namespace Vornhollow.Engine;

/// <summary>The player's steps, as a phone would count them.</summary>
public interface IStepCounter
{
    /// <summary>After the first moment and up to the second, both in UTC.</summary>
    int Between(DateTime from, DateTime to);
}
