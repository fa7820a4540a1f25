using SkiaSharp;
using Vornhollow.Engine;
using Vornhollow.Figures;

namespace Vornhollow.Arena;

// What comes of a blow. Call these in the frame in which it has landed.
public partial class BattleStage
{
    private static readonly SKColor plain = new(0xFF, 0xF6, 0xE0),
        golden = new(0xFF, 0xC8, 0x2E),
        red = new(0xFF, 0x5A, 0x48),
        green = new(0x8A, 0xF0, 0x5A),
        blue = new(0xA8, 0xD4, 0xFF);

    /// <summary>The grade of the player's timing, by its own colour and sound, before the blow falls.</summary>
    public void Show(Grade grade)
    {
        Timing.Release();
        var (key, colour) = grade switch
        {
            Grade.Miss => ("Miss", new SKColor(0xFD, 0x3A, 0x36)),
            Grade.Ok => ("Ok", new SKColor(0xFE, 0xB0, 0x2B)),
            Grade.Good => ("Good", new SKColor(0xFE, 0x7E, 0x3A)),
            Grade.Great => ("Great", new SKColor(0x5C, 0xF0, 0x44)),
            Grade.Critical => ("Critical", new SKColor(0x4A, 0xB8, 0xFF)),
            Grade.Critical2 => ("CriticalX2", new SKColor(0x4A, 0xB8, 0xFF)),
            _ => ("CriticalX3", new SKColor(0x4A, 0xB8, 0xFF)),
        };
        Slam(Texts.ToCapitals(Texts.Get($"Hud/BattleState{key}")), colour, grade.IsCritical() ? .092f : .062f + .012f * (int)grade / 3f);
        Sound(BattleSound.Miss + (int)grade, Timing.Place);
    }

    /// <summary>Your turn, victory, defeat: a word for everyone.</summary>
    public void Announce(string text, SKColor colour, float seconds = Captions.UsualSeconds) =>
        Slam(Texts.ToCapitals(text), colour, .08f, seconds);

    /// <summary>Something else has to be read now.</summary>
    public void EndAnnouncement() => captions.EndSlam();

    /// <summary>The blow hurts.</summary>
    public void Hit(Blow blow, int amount, bool isDefeat = false)
    {
        var victim = blow.At;
        bool hitsPlayer = victim.Role == Role.Hero;
        float weight = blow.Grade.Weight();
        var way = Way(blow);
        victim.Actor.Play(Motion.Hit);
        victim.Throw(way * (2.6f * weight) + new Vector3(0, blow.Grade.IsCritical() ? 1.6f : 0, 0));
        victim.Shiver(.018f * weight);
        hitStop = MathF.Max(hitStop, blow.Grade.HitStop() * (isDefeat ? 1.6f : 1));
        camera.Push((way + new Vector3(0, -.35f, 0)) * (.09f * weight), .28f);
        if (weight > 1.2f)
            camera.Shake(.3f, .022f * weight);

        var element = blow.Weapon.Casts() && blow.Element == Element.None ? Element.Arcane : blow.Element;
        if (blow.Grade.IsCritical())
            impacts.Triumph(victim.Heart - way * .1f, weight * .8f);
        impacts.Strike(victim.Heart, way, blow.Weapon, element, weight);
        blow.Mark?.Invoke();
        if (!victim.IsDown)
            impacts.Dust(victim.Home, weight * .8f);
        if (element == Element.Ice)
            Freeze(victim);
        if (hitsPlayer)
            veil.Flash(new Vector3(.95f, .08f, .05f));
        else if (blow.Grade.IsCritical())
            veil.Blink(new Vector3(1, .95f, .8f));

        var colour =
            hitsPlayer ? red
            : blow.Grade.IsCritical() ? golden
            : element == Element.None ? plain
            : Ground.ToColor(Vector3.Lerp(element.Colours().Body, Vector3.One, .3f));
        Rise(victim, $"-{amount}", colour, .056f + .022f * weight);
        Sound(hitsPlayer ? BattleSound.Hurt : Impact(blow.Weapon), victim.Home);
        if (blow.Grade.IsCritical())
            Sound(BattleSound.Boom, victim.Home);
        if (isDefeat)
            Defeat(victim, blow.By);
    }

    /// <summary>The blow only grazes: the target leans away and comes back.</summary>
    public void Dodge(Blow blow, int amount = 0)
    {
        var way = Way(blow);
        blow.At.Throw(new Vector3(way.Z, 0, -way.X) * 7 + way * 2);
        impacts.Dust(blow.At.Home, .8f);
        Rise(blow.At, Texts.Get("Hud/BattleStateDodged"), new SKColor(0xFE, 0xC0, 0x4B), .045f);
        if (amount > 0)
            Rise(blow.At, $"-{amount}", plain, .045f, aboveHeart: 0);
        Sound(BattleSound.Dodge, blow.At.Home);
    }

    public void Miss(Blow blow)
    {
        blow.At.Throw(Way(blow) * 3);
        Rise(blow.At, Texts.Get("Hud/BattleStateMiss"), plain, .045f);
        Sound(BattleSound.Dodge, blow.At.Home);
    }

    /// <summary>A shield takes most of the blow.</summary>
    public void Block(Blow blow, int amount) => Block(blow, $"-{amount}");

    /// <summary>A shield takes all of the blow.</summary>
    public void Block(Blow blow) => Block(blow, Texts.Get("Hud/BattleStateBlocked"));

    private void Block(Blow blow, string caption)
    {
        var way = Way(blow);
        blow.At.Actor.Play(Motion.Block);
        blow.At.Throw(way * 1.6f);
        hitStop = MathF.Max(hitStop, .05f);
        camera.Push(way * .06f);
        impacts.Block(blow.At.Heart - way * .4f, way);
        Rise(blow.At, caption, blue, .05f);
        Sound(BattleSound.Block, blow.At.Home);
    }

    public void Heal(Fighter who, int amount, bool isMana = false)
    {
        impacts.Heal(who);
        Rise(who, $"+{amount}", isMana ? blue : green, .056f);
        Sound(BattleSound.Heal, who.Home);
    }

    /// <summary>A condition takes hold: the picture flashes in its colour, and the victim wears it for a moment.</summary>
    public void Afflict(Fighter who, Vector3 colour)
    {
        impacts.Afflict(who, colour);
        veil.Flash(colour);
        who.Actor.Tint = new Vector4(colour, .45f);
        After(1, () => who.Actor.Tint = default);
        Sound(BattleSound.Curse, who.Home);
    }

    private void Freeze(Fighter victim)
    {
        After(.2f, () => victim.Actor.Tint = new Vector4(.55f, .85f, 1, .55f));
        After(.75f, () => victim.Actor.Tint = default);
    }

    /// <summary>
    /// In the upper part of the picture, and over the name of even the tallest boss. A creature in the player's room may come so near
    /// that there is no room over its name: then the word stands under it.
    /// </summary>
    private void Slam(string text, SKColor colour, float size, float seconds = Captions.UsualSeconds)
    {
        const float Usual = .19f,
            Highest = .1f,
            FromCrownOverName = .13f,
            HighestPanel = .11f,
            UnderPanel = .07f;
        float crownHeight = 1;
        foreach (var fighter in fighters)
            if (fighter.Role == Role.Opponent && ScreenSpot.Of(RestingCamera, 1, fighter.Crown) is { } crown)
                crownHeight = MathF.Min(crownHeight, crown.Y);
        float height = MathF.Min(Usual, crownHeight - FromCrownOverName);
        if (height < Highest)
            height = MathF.Max(crownHeight, HighestPanel) + UnderPanel;
        captions.Slam(text, colour, size, height, seconds);
    }

    /// <param name="aboveHeart">A share of his height.</param>
    private void Rise(Fighter from, string text, SKColor colour, float size, float aboveHeart = .3f)
    {
        // In a room the camera may look anywhere: texts rise in the middle of the picture, the player's own lower down.
        const float OfPlayer = .685f;
        var start = from.Heart + new Vector3(0, from.Height * aboveHeart, 0);
        captions.Rise(
            text,
            colour,
            size,
            start,
            visit == null ? null : new Vector2(.5f, from.IsUnseen ? OfPlayer : ScreenSpot.HeightInView(RestingCamera, start))
        );
    }

    private static Vector3 Way(Blow blow) => Way(blow.By, blow.At);

    /// <summary>Level, also from a phone that is held above the opponent.</summary>
    private static Vector3 Way(Fighter from, Fighter to) =>
        (to.Home - from.Home) with { Y = 0 } is var way && way != default ? Vector3.Normalize(way) : Vector3.UnitZ;

    private static BattleSound Impact(Weapon weapon) =>
        weapon.Casts() ? BattleSound.MagicHit
        : weapon.Shoots() || weapon is Weapon.Spear or Weapon.Dagger ? BattleSound.Pierce
        : weapon.Crushes() || weapon == Weapon.None ? BattleSound.Crush
        : BattleSound.Cut;
}
