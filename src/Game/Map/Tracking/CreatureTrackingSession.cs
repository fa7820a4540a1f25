namespace Vornhollow.Game;

/// <summary>Which creature the player is being guided to, and what that has cost so far. It is saved with the wallet.</summary>
public class CreatureTrackingSession
{
    // Saves leave zeros out, and 0 is the wolf: no other default may stand here.
    public int enemyId,
        appearanceId;
    public bool enabled;
    public double usefulSeconds;
    public bool foundCreature;
    public int chargedSeconds,
        startingBalance;

    public CreatureTrackingSession Copy() => (CreatureTrackingSession)MemberwiseClone();
}
