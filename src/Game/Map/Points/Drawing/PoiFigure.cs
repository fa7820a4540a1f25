using SkiaSharp;
using Vornhollow.Figures;
using Vornhollow.WorldMap;

namespace Vornhollow.Game;

/// <summary>
/// A point as the player sees it. From afar it is a pin on the ground; when the player comes near, its model springs up
/// in a ring and lifts the pin.
/// </summary>
public sealed class PoiFigure(POI poi)
{
    public const int SignLayers = 3;

    private const float GrowSeconds = 0.45f,
        FadeSeconds = 0.2f,
        SignSeconds = 0.25f,
        TargetSeconds = 3,
        DustSeconds = 1;
    private const int DustPuffs = 11;

    /// <summary>Farther away names would be too small to read and run into each other.</summary>
    private const float CaptionRange = 170;

    /// <summary>
    /// Canvas units of <see cref="POIRoot"/>: from its tip to the middle of the pin, to its top, and to the top of a caption.
    /// </summary>
    private const float PinMiddle = 48,
        PinRadius = 32,
        PinTop = 80,
        CaptionTop = 114;

    /// <summary>
    /// Half the map counts for some challenge of the month. So the star is a mere speck, except on what serves the challenge that the
    /// player follows, and on the pin he points at.
    /// </summary>
    private const float StarRadius = 14,
        Speck = 0.4f;

    /// <summary>What is left of a pin that would hide the hero.</summary>
    private const float Veil = 0.35f;

    private PoiModel? model;
    private PoiSign sign;
    private PoiTarget target;
    private bool servesFollowedChallenge;
    private float presence,
        growth,
        hover,
        shyness,
        age,
        untilSign,
        untilTarget,
        dustLeft;
    private (Vector2 Tip, float Scale, float Alpha) pin;

    public POI Poi => poi;

    /// <summary>Set for every frame in which the point is to be shown; without it the figure fades.</summary>
    public bool IsWanted { get; set; }

    public bool IsCovered { get; set; }

    public bool IsGone => !IsWanted && presence == 0;

    /// <summary>From the camera: nearer pins cover farther ones.</summary>
    public float Depth { get; private set; }

    /// <summary>His pin is twice as large as the others.</summary>
    public bool IsBoss => poi.poiType == PoiType.BossBattle;

    /// <summary>
    /// The large pins of bosses lie lowest, then those with a name: that is so wide that it would cover the levels of creatures.
    /// </summary>
    public int SignLayer =>
        IsBoss ? 0
        : sign.Caption != null ? 1
        : 2;

    /// <summary>Quests and hunts call loudly: their mark hops.</summary>
    private bool IsCalling => target is PoiTarget.Quest or PoiTarget.Hunt or PoiTarget.Treasure;

    /// <summary>The ring of a creature tells its quality.</summary>
    private SKColor RingColour =>
        poi.enemyConfig is { enemyQuality: not EnemyQuality.Common } rare
            ? poi.gameController.enemyController.GetColorForQuality(rare.enemyQuality)
            : sign.Colour;

    /// <summary>A spot before the model, as the camera sees it; none for a place that lies clear of it.</summary>
    public Vector3? GetWayOut(Vector3 place)
    {
        const float ShareWithinModel = 0.65f;
        if (growth == 0 || Vector3.Distance(place, poi.position) > model!.Radius * ShareWithinModel)
            return null;
        var (sin, cos) = MathF.SinCos(poi.gameController.mapController.orbitCamera.Yaw);
        return poi.position - new Vector3(sin, 0, cos) * model.Radius;
    }

    public void Show(MapPicture picture, bool isPointedAt, float seconds)
    {
        Advance(isPointedAt, seconds);
        pin.Alpha = 0;
        if (!picture.Sees(poi.position, PointsView.Room))
            return;

        Look();
        float size = Spring(growth) * (1 + 0.1f * hover);
        if (size > 0)
            model!.Show(picture, poi.gameController.mapController.avatar.Position, size, seconds);
        if (poi.isOnIslet)
            picture.AddIslet(poi.position);
        ShowGround(picture, size);
        if (dustLeft > 0)
            ShowDust(picture, 1 - dustLeft / DustSeconds);
        // While a new building is placed, the pins of the others would only hide the ground.
        if (poi.building != null && poi.gameController.buildController.placement is { Moved: null })
            return;
        PlacePin(size);

        if (!IsWanted || GameController.loadMode == GameController.LoadMode.EnemySettlement && poi.poiType != PoiType.SettlementTownHall)
            return;
        if (size > 0)
            picture.AllowTap(poi, poi.position, model!.Radius, model.Height);
        if (pin.Alpha <= 0.3f || sign.Symbol == null)
            return;
        var middle = pin.Tip - Vector2.UnitY * Pixels(PinMiddle);
        if (IsBoss)
            picture.AllowTapOnBoss(poi, middle, Pixels(PinRadius));
        else
            picture.AllowTap(poi, middle, Pixels(PinRadius));
    }

    public void DrawSigns(Graphics graphics)
    {
        if (pin.Alpha <= 0)
            return;
        if (!graphics.Pins.Draw(sign, pin.Tip, pin.Scale, pin.Alpha) || target == PoiTarget.None)
            return;
        float above = sign.Caption == null ? PinTop : CaptionTop,
            size = 1;
        if (target == PoiTarget.Challenge)
        {
            size = servesFollowedChallenge ? 1 : float.Lerp(Speck, 1, hover);
            above = PinTop - size * StarRadius;
        }
        if (IsCalling)
            above += 9 * MathF.Abs(MathF.Sin(age * 3.4f));
        graphics.TargetIcons.Draw(target, pin.Tip - Vector2.UnitY * Pixels(above), pin.Scale * size, pin.Alpha);
    }

    /// <summary>Towards the horizon the pins crowd: one that is only a pin gives way to a nearer one, unless a quest leads there.</summary>
    public bool GivesWayTo(PoiFigure nearer) =>
        growth == 0
        && !IsCalling
        && !nearer.IsCovered
        && nearer.pin.Alpha > 0
        && Vector2.Distance(pin.Tip, nearer.pin.Tip) < nearer.Pixels(IsCovered ? 62 : 52);

    private void Advance(bool isPointedAt, float seconds)
    {
        bool stands = IsWanted && poi.isSpawned;
        if (stands && (model == null || model.IsOutdated))
        {
            model = new PoiModel(poi);
            growth = 0;
        }
        if (isPointedAt && hover == 0)
            model?.Notice();

        dustLeft = poi.isFreshlyBuilt ? DustSeconds : dustLeft - seconds;
        poi.isFreshlyBuilt = false;
        presence = Step(presence, IsWanted, seconds / FadeSeconds);
        growth = stands ? Step(growth, model!.IsReady, seconds / GrowSeconds) : Step(growth, false, seconds / FadeSeconds);
        shyness = Step(shyness, IsCovered, seconds / FadeSeconds);
        hover = Step(hover, isPointedAt, seconds / 0.1f);
        age += seconds;
        untilSign -= seconds;
        untilTarget -= seconds;
    }

    private void Look()
    {
        if (!IsWanted)
            return;
        if (untilSign <= 0)
        {
            sign = PoiSign.Of(poi);
            untilSign = SignSeconds;
        }
        if (Vector3.Distance(poi.gameController.mapController.orbitCamera.Focus, poi.position) > CaptionRange)
            sign = sign with { Caption = null };
        if (untilTarget <= 0)
        {
            target = poi.FindTarget();
            servesFollowedChallenge = target == PoiTarget.Challenge && poi.ServesFollowedChallenge();
            untilTarget = TargetSeconds;
        }
    }

    private void ShowGround(MapPicture picture, float size)
    {
        if (sign.Symbol == null)
            return;
        float radius = size > 0 ? model!.Radius : 7;
        if (growth < 1)
            picture.Add(new Decal(poi.position, 3, Tint(sign.Colour, 0.75f * presence * (1 - growth)), 0, 0.3f));
        if (IsCalling)
        {
            float wave = age * 0.6f % 1;
            picture.Add(
                new Decal(
                    poi.position,
                    radius * (0.9f + 0.9f * wave),
                    Tint(POITargetIcon.ColourOf(target), 0.8f * presence * (1 - wave)),
                    0.88f,
                    0.07f
                )
            );
        }
        if (size <= 0)
            return;

        var colour = RingColour;
        // A building's own yard would cover most of the disc.
        if (poi.building == null || hover > 0)
            picture.Add(
                new Decal(
                    poi.position,
                    radius * size,
                    Vector4.Lerp(Tint(colour, 0.34f + 0.25f * hover), new Vector4(1, 1, 1, 0.4f), 0.55f),
                    0,
                    0.08f
                )
            );
        picture.Add(new Decal(poi.position, radius * size * 1.06f, Tint(colour, 0.95f), 0.89f, 0.04f));
        if (growth < 1)
            picture.Add(new Decal(poi.position, radius * (0.5f + 1.6f * growth), new Vector4(1, 1, 1, 0.9f * (1 - growth)), 0.8f, 0.15f));
        if (!MapController.IsInSettlement && poi.gameController.mapController.IsInReach(poi))
            picture.Add(new PlacedThing(Markers.AuraOf(colour), poi.position, Size: radius * size / 7));
    }

    /// <summary>Puffs roll outwards, rise and melt away.</summary>
    private void ShowDust(MapPicture picture, float share)
    {
        float spread = 1 - (1 - share) * (1 - share);
        for (int i = 0; i < DustPuffs; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / DustPuffs);
            float vigour = 0.7f + 0.15f * (i % 3);
            var place = poi.position + new Vector3(sin, 0, cos) * (6 + 12 * spread * vigour) + Vector3.UnitY * 5 * share * vigour;
            picture.Add(new PlacedThing(Buildings.Dust, place, i * 70 + 90 * share, vigour * MathF.Sin(MathF.PI * MathF.Sqrt(share))));
        }
    }

    private void PlacePin(float size)
    {
        var camera = poi.gameController.mapController.orbitCamera;
        // A boss's pin stands in his arena: over it, one so large would cover what lies behind.
        float lift = size > 0 && !IsBoss ? (model!.Height + 0.5f) * size : 0;
        if (sign is { Symbol: null, Caption: null } || camera.ToScreen(poi.position + Vector3.UnitY * lift) is not { } tip)
            return;

        Depth = Vector3.Distance(camera.Position, poi.position);
        float perspective = Math.Clamp(MathF.Pow(Vector3.Distance(camera.Position, camera.Focus) / Depth, 0.7f), 0.55f, 1.05f);
        float beforeHorizon = Math.Clamp(
            (camera.HazeEnd * 0.6f - Vector3.Distance(camera.Focus, poi.position)) / (camera.HazeEnd * 0.03f),
            0,
            1
        );
        float weight = (0.88f - 0.1f * growth) * (IsBoss ? 2 : 1);
        // Buildings stand close together: seen from afar, pins of the usual size would cover them.
        if (MapController.IsInSettlement)
            weight *= Math.Clamp(OrbitCamera.UsualDistance / camera.Distance, 0.6f, 0.9f);
        float scale = perspective * weight * Spring(presence) * (1 + 0.2f * hover);
        pin = (tip, scale, presence * beforeHorizon * (1 - shyness));
        pin.Tip.Y -= Pixels(2.5f) * growth * MathF.Sin(age * 2 + poi.poiId % 7);
        if (hover == 0 && !MapController.IsInSettlement)
            pin.Alpha *= Math.Clamp(GetRoomForHero(camera), Veil, 1);
    }

    /// <summary>0 where the pin lies on the hero, 1 where the two are apart.</summary>
    private float GetRoomForHero(OrbitCamera camera)
    {
        const float HeroHeight = 8;
        var foot = poi.gameController.mapController.avatar.Position;
        if (camera.ToScreen(foot) is not { } low || camera.ToScreen(foot + Vector3.UnitY * HeroHeight) is not { } high)
            return 1;
        var middle = pin.Tip - Vector2.UnitY * Pixels(PinMiddle);
        var nearest = new Vector2(high.X, Math.Clamp(middle.Y, high.Y, low.Y));
        return Vector2.Distance(middle, nearest) / Pixels(PinRadius) - 0.5f;
    }

    private float Pixels(float units) => units * pin.Scale * poi.gameController.host.ScreenSize.Height / Canvas.Height;

    private static float Step(float value, bool rises, float step) => Math.Clamp(value + (rises ? step : -step), 0, 1);

    /// <summary>From 0 to 1, a little beyond on the way.</summary>
    private static float Spring(float t) => t <= 0 ? 0 : 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2);

    private static Vector4 Tint(SKColor colour, float alpha) => new(colour.Red / 255f, colour.Green / 255f, colour.Blue / 255f, alpha);
}
