using Vornhollow.Figures;

namespace Vornhollow.Game;

/// <summary>
/// The active companion on the map: it strolls from spot to spot on a ring around the hero, and hurries after him when he moves on.
/// </summary>
public sealed class MapCompanion(GameController gameController)
{
    private const float Height = 10,
        ArrivedWithin = .1f,
        FarAway = 100,
        StrollShare = .66f,
        RunsFrom = 22,
        TurnPerSecond = 12;

    // Two clocks that run side by side: now and then the companion changes its mind on the way.
    private readonly float[] untilNextTarget = new float[2];
    private EnemyConfig? config;
    private Vector3 targetPositionAroundPlayer;
    private bool isPlaced;

    /// <summary>None while the player has no companion.</summary>
    public Actor? Actor { get; private set; }

    /// <summary>Takes the companion that is chosen now, in the appearance it wears.</summary>
    public void Refresh()
    {
        var collection = gameController.enemyCollectController;
        config = collection.GetCompanionEnemyConfig();
        Actor = config?.CreateActor(gameController.host.Figures, collection.companionEnemyConfigVariationId, MapAvatarFigure.Detail);
        isPlaced = false;
    }

    public void Update(Vector3 avatarPosition, float seconds)
    {
        if (config == null || Actor is not { } actor)
            return;

        for (int i = 0; i < untilNextTarget.Length; i++)
            if (!isPlaced || (untilNextTarget[i] -= seconds) <= 0)
                PickNextTarget(i);
        var target = gameController.mapController.goMap.OnGround(avatarPosition + targetPositionAroundPlayer);
        if (!isPlaced)
        {
            actor.Place = target;
            actor.Turn = 180;
            actor.LookUp = MapCreature.LookUp;
            isPlaced = true;
        }
        if (actor.IsReady)
            actor.Size = MapCreature.SizeFor(actor, Height);

        var way = target - actor.Place;
        float distance = way.Length();
        var hero = gameController.mapController.avatar;
        if (distance > ArrivedWithin)
        {
            // The hero's speed comes on top, but to a spot behind him it need not hurry: that comes towards it.
            float heading = Actor.HeadingOf(way),
                sameWay = MathF.Max(0, MathF.Cos(float.DegreesToRadians(heading - hero.Heading))),
                speed = GetSpeed(distance, config.moveSpeed) + gameController.mapController.controls.Speed * sameWay;
            actor.Place += way / distance * MathF.Min(distance, speed * seconds);
            actor.TurnTowards(heading, TurnPerSecond * seconds);
        }
        else
            actor.TurnTowards(
                hero.animationState == AvatarAnimationState.Idle ? Actor.HeadingOf(avatarPosition - actor.Place) : hero.Heading,
                seconds * 2
            );
        // Beside a hero on his way it has arrived in most frames, and goes on as he does.
        actor.Keep(
            distance > RunsFrom || hero.animationState == AvatarAnimationState.Run ? Motion.Run
            : distance > ArrivedWithin || hero.animationState == AvatarAnimationState.Walk ? Motion.Walk
            : Motion.Idle
        );
        actor.Update(seconds);
    }

    /// <summary>From far away it catches up within about a second; near by it keeps to its own pace.</summary>
    private static float GetSpeed(float distance, int moveSpeed)
    {
        float speed = MathF.Max(distance, moveSpeed * StrollShare);
        return distance < FarAway ? MathF.Min(speed, moveSpeed) : speed;
    }

    private void PickNextTarget(int clock)
    {
        var (east, north) = MathF.SinCos(RandomUtil.Range(0, MathF.Tau));
        targetPositionAroundPlayer = new Vector3(east, 0, north) * RandomUtil.Range(20, 30);
        untilNextTarget[clock] = RandomUtil.Range(10, 20);
    }
}
