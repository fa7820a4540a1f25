namespace Vornhollow.Game;

// Whether the point shows, and whether it is near enough to stand there in person. Each decides a few times a second.
public partial class POI
{
    private const float RefreshInterval = 0.1f,
        FarCreatureInterval = 0.25f,
        FarInterval = 0.5f,
        AwayInterval = 3;
    private const float LandmarkRange = 725,
        RoomForNewHero = 40;
    private const int RefreshPhases = 17;

    /// <summary>In sight and ready for use: its sign is shown and takes taps.</summary>
    public bool isVisible;

    /// <summary>So near that its model stands there as well.</summary>
    public bool isSpawned;

    private double nextRefresh;

    private bool HasOccupant =>
        poiType switch
        {
            PoiType.Enemy or PoiType.Rescue => enemyConfig != null,
            PoiType.Quest => npcConfig != null,
            PoiType.Interaction => interactionConfig != null,
            _ => true,
        };

    /// <param name="now">Real time.</param>
    public void Refresh(in PoiSight sight, double now)
    {
        if (now < nextRefresh)
            return;
        RefreshCooldown();

        float distanceSqr = Vector3.DistanceSquared(sight.Avatar, position);
        bool isShy = IsCreature || poiType == PoiType.WaterResource;
        bool isInSight = distanceSqr < MathF.Pow(isShy ? sight.CreatureRange : LandmarkRange, 2);
        bool isNear = distanceSqr < sight.ModelRange * sight.ModelRange;
        bool crowdsNewHero = !gameController.characterController.wasCharacterSetup && distanceSqr < RoomForNewHero * RoomForNewHero;

        isVisible = isInSight && !isWaitingForCooldown && HasOccupant && !crowdsNewHero && (isNear || poiType != PoiType.Interaction);
        isSpawned = isVisible && (isNear || poiType is PoiType.EnemySettlement or PoiType.BossBattle);

        float delay =
            isWaitingForCooldown && poiType != PoiType.Quest ? AwayInterval
            : isInSight ? RefreshInterval
            : isShy ? FarCreatureInterval
            : FarInterval;
        // Points that were made together drift apart after their first refresh, so that no frame gets them all.
        nextRefresh = now + (nextRefresh > 0 ? delay : delay * ((uint)poiId % RefreshPhases + 1) / RefreshPhases);
    }

    private void RefreshCooldown()
    {
        bool wasWaiting = isWaitingForCooldown;
        isWaitingForCooldown = gameController.mapController.EndPoiCooldowns(poiId) != null;
        if (!wasWaiting || isWaitingForCooldown)
            return;

        // Those who rested were passed over, or sent away, when the others picked their occupant.
        if (poiType == PoiType.Quest)
            UpdateNpc();
        if (poiType == PoiType.Interaction)
            UpdateInteraction();
    }
}

/// <summary>Where the player stands, and how far creatures are seen and models are shown from there.</summary>
public readonly record struct PoiSight(Vector3 Avatar, float CreatureRange, float ModelRange);
