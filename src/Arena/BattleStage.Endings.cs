using Vornhollow.Figures;

namespace Vornhollow.Arena;

// How a fight begins for an opponent, and how it ends for those who fall and for those who stay.
public partial class BattleStage
{
    /// <summary>Jumps out of the ground in a cloud of dust.</summary>
    public void Appear(Fighter who)
    {
        who.Actor.Play(Motion.Spawn);
        impacts.Dust(who.Home, 1.4f);
        After(.35f, () => impacts.Dust(who.Home, .9f));
        Sound(BattleSound.Thud, who.Home);
    }

    /// <summary>Whoever has waited on a tower bursts from it and lands in the opponent's place.</summary>
    public Fighter LeapDown(Fighter waiting)
    {
        var (from, size) = (waiting.Home, waiting.Actor.Size);
        impacts.Triumph(waiting.Heart, 1.6f);
        Sound(BattleSound.Cast, from);
        Leave(waiting);

        var opponent = Enter(waiting.Actor, Role.Opponent);
        opponent.Leap(from, size);
        opponent.Update(0);
        After(
            Fighter.LeapSeconds,
            () =>
            {
                impacts.Dust(opponent.Home, 1.8f);
                impacts.Triumph(opponent.Home + new Vector3(0, .2f, 0), .8f);
                camera.Push(new Vector3(0, -.08f, 0), .25f);
                Sound(BattleSound.Thud, opponent.Home);
            }
        );
        return opponent;
    }

    /// <summary>Falls, lies for a moment, and turns into light that flies to the winner.</summary>
    public void Defeat(Fighter who, Fighter winner)
    {
        who.IsDown = true;
        var away = camera.Pose.Forward with { Y = 0 };
        // Everybody turns as he falls, away from the camera: to the side he would leave an upright picture, and the hero, who has his
        // back to the camera, would fall out of any. Straight away from it he would lie across his companion.
        float heading = who.Towards(who.Home - away - (who.Role == Role.Hero ? camera.Pose.Right * .5f : default));
        During(.3f, moments: 18, share => who.Actor.TurnTowards(heading, share));
        if (who.Role != Role.Hero)
            who.ThrowDown(away * .55f);
        slowness = .5f;
        // The white of the hit stays for the moment in which time stands still.
        After(
            .02f,
            () =>
            {
                who.Actor.Play(Motion.Die);
                Sound(BattleSound.Fall, who.Home);
            }
        );
        After(
            .68f,
            () =>
            {
                impacts.Dust(who.Actor.Place, 1.5f);
                camera.Push(new Vector3(0, -.05f, 0), .22f);
                Sound(BattleSound.Thud, who.Home);
            }
        );
        if (who.Role == Role.Hero)
            return;
        After(1.15f, () => who.Actor.Tint = new Vector4(1, .95f, .7f, .35f));
        After(1.25f, () => who.Actor.Tint = new Vector4(1, .97f, .8f, .85f));
        After(
            1.35f,
            () =>
            {
                impacts.Release(who, winner.Heart);
                Sound(BattleSound.Release, who.Home);
                Leave(who);
            }
        );
    }

    /// <summary>
    /// The hero turns round with his weapon raised while the camera comes down to him. It stays until the next place is shown.
    /// </summary>
    public void Celebrate(Fighter hero)
    {
        Sound(BattleSound.Victory, hero.Home);
        if (visit is { Opponent: var beaten })
        {
            After(.4f, () => impacts.Confetti(beaten.Head));
            After(1.1f, () => impacts.Confetti(beaten.Head));
            return;
        }
        var low = hero.Home + Vector3.Normalize((camera.Pose.Position - hero.Home) with { Y = 0 }) * 3.2f;
        var eye = low with { Y = .95f };
        camera.Visit(CameraPose.Looking(eye, hero.Home + new Vector3(0, hero.Height * .56f, 0)));
        hero.Cheer(eye);
        foreach (var friend in fighters.Where(who => who is { Role: Role.Companion or Role.Stranger or Role.Helper, IsDown: false }))
            friend.Cheer(eye);
        After(.5f, () => impacts.Confetti(hero.Home + new Vector3(0, hero.Height + .3f, 0)));
        After(1.1f, () => impacts.Confetti(hero.Home + new Vector3(0, hero.Height + .5f, 0)));
    }
}
