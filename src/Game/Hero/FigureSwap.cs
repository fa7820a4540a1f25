using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// Changes a figure for another without a gap: the old one plays on until the new one is modelled, which then goes on from the same pose.
/// </summary>
public sealed class FigureSwap
{
    private Actor? next;

    public Actor? Actor { get; private set; }

    public void Prepare(Actor actor) => next = actor;

    public void Clear() => Actor = next = null;

    public void Update(float seconds)
    {
        if (next is { IsReady: true, Rider: null or { IsReady: true } })
        {
            if (Actor != null)
                (next.Motion, next.Time, next.Place, next.Turn) = (Actor.Motion, Actor.Time, Actor.Place, Actor.Turn);
            Actor = next;
            next = null;
        }
        Actor?.Update(seconds);
    }
}
