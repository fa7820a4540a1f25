using SkiaSharp;
using Vornhollow.Figures;

namespace Vornhollow.Arena;

// The helpers of a boss fight. They act while the player aims, so what they do never stops time or moves the camera.
public partial class BattleStage
{
    private const float HaloRadius = .46f;
    private const int HaloSparks = 56;

    private static readonly SKColor pale = new(0xFF, 0xE2, 0xB8);

    private IEnumerable<Fighter> StandingHelpers => fighters.Where(fighter => fighter is { Role: Role.Helper, IsDown: false });

    /// <summary>A helper's blow hurts: sparks and a small number, on the side he struck from.</summary>
    public void HitLightly(Blow blow, int amount)
    {
        var (victim, way) = (blow.At, Way(blow));
        float side = MathF.Sign(Vector3.Dot(blow.By.Home - victim.Home, camera.Pose.Right));
        var spot = victim.Heart + camera.Pose.Right * side * Dice.From(.3f, .7f) + new Vector3(0, Dice.From(-.3f, .25f) * victim.Height, 0);
        victim.Throw(way * 1.4f);
        impacts.Strike(spot, way, blow.Weapon, blow.Weapon.Casts() ? Element.Arcane : Element.None, .6f);
        captions.Rise($"-{amount}", pale, .036f, spot + camera.Pose.Right * side * .7f - Vector3.UnitY * .8f);
        Sound(Impact(blow.Weapon), spot);
    }

    /// <summary>The blow of a boss runs through the ground and shakes the whole party.</summary>
    public void Quake(Fighter boss)
    {
        var middle = boss.Actor.Place;
        camera.Shake(.6f, .06f);
        Sound(BattleSound.Boom, middle);
        During(.3f, moments: 5, share => impacts.Wave(middle, .8f + 3 * share));
        foreach (var helper in StandingHelpers)
        {
            helper.Actor.Play(Motion.Hit);
            helper.Throw(Vector3.Normalize(helper.Home - boss.Home) * 2.5f + new Vector3(0, 3, 0));
        }
    }

    /// <summary>A helper falls and stays lying.</summary>
    public void Fall(Fighter helper)
    {
        helper.IsDown = true;
        // He falls on his back, and would fall out of the picture if he still faced the boss.
        helper.Face(helper.Home - camera.Pose.Forward);
        helper.Actor.Play(Motion.Die);
        Sound(BattleSound.Fall, helper.Home);
        After(
            .68f,
            () =>
            {
                impacts.Dust(helper.Home, .8f);
                helper.Actor.Tint = new Vector4(.35f, .33f, .38f, .5f);
            }
        );
    }

    /// <summary>Somebody does something for all: his power winds up round him, and they catch its light.</summary>
    public void Inspire(Fighter giver, HeroClass heroClass, bool heals)
    {
        giver.Actor.Play(Motion.AirStrike);
        if (giver.Role == Role.Hero)
        {
            ZoomOut();
            Sound(BattleSound.MagicHit, giver.Home);
        }
        else
            Summon(giver, heroClass);
        foreach (var helper in StandingHelpers)
        {
            if (heals)
                impacts.Heal(helper);
            else
                specks.Add(
                    new Speck(Sprite.Glow, helper.Heart, default, .7f, .45f)
                    {
                        Colour = heroClass.Colours().Body,
                        Strength = .7f,
                        FadesIn = true,
                    }
                );
        }
    }

    /// <summary>Among his helpers the hero stands in a turning ring of gold.</summary>
    private void MarkHero()
    {
        if (camera.Pose != CameraPose.Boss || fighters.Find(fighter => fighter.Role == Role.Hero) is not { IsCheering: false } hero)
            return;
        for (int i = 0; i < HaloSparks; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / HaloSparks + pictureTime * .6f);
            var spot = hero.Home + new Vector3(cos * HaloRadius, .04f, sin * HaloRadius);
            specks.Add(
                new Speck(Sprite.Dot, spot, default, OnePicture, i % 7 == 0 ? .05f : .028f) { Colour = new(1, .76f, .24f), Shine = 0 }
            );
        }
    }
}
