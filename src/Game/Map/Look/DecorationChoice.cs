using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>Chooses what decorates a spot.</summary>
static class DecorationChoice
{
    /// <summary>One out of both lists by a number from 0 to below 1; none if they are empty or the thing does not exist.</summary>
    public static Thing? Pick(IReadOnlyList<string> usual, IReadOnlyList<string> festive, float chance)
    {
        int count = usual.Count + festive.Count;
        if (count == 0)
            return null;
        int index = Math.Min((int)(chance * count), count - 1);
        string name = index < usual.Count ? usual[index] : festive[index - usual.Count];
        return Things.Has(name) ? Things.Find(name) : null;
    }
}
