namespace Vornhollow.Arena;

// What goes beyond a single blow.
public partial class BattleStage
{
    /// <summary>An ability that reaches all opponents: the ground breaks open under them for as long as the picture shakes.</summary>
    public void Storm(Element element, float seconds = 2)
    {
        ZoomOut();
        Shake(seconds);
        Sound(BattleSound.Boom, default);
        for (float at = 0; at < seconds * .6f; at += .12f)
        {
            After(
                at,
                () =>
                {
                    var foes = fighters.FindAll(fighter => fighter.Role == Role.Opponent);
                    if (foes.Count == 0)
                        return;
                    var place = foes[(int)Dice.From(0, foes.Count - .01f)].Home + Dice.Way() * new Vector3(.8f, 0, .8f);
                    impacts.Burst(place + new Vector3(0, .25f, 0), element, .9f);
                    impacts.Dust(place, 1);
                }
            );
        }
    }

    public void Flash(Vector3 colour) => veil.Flash(colour);

    public void Shake(float seconds) => camera.Shake(seconds);

    /// <summary>The camera draws breath before something great.</summary>
    public void ZoomOut() => camera.Push(camera.Pose.Forward * -.8f);
}
