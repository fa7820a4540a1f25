namespace Vornhollow.Game;

/// <summary>Which creature the player is being guided to, and what that has cost so far. It is saved with the wallet.</summary>
public class CreatureTrackingSession
{
    /// <summary>What a session costs at least, once it has found a creature.</summary>
    public const int MinimumSeconds = 60;

    // Saves leave zeros out, and 0 is the wolf: no other default may stand here.
    public int enemyId,
        appearanceId;
    public bool enabled;
    public double usefulSeconds;
    public bool foundCreature;
    public int chargedSeconds,
        startingBalance;

    public void Start(int speciesId, int balance, int appearanceId)
    {
        enemyId = speciesId;
        this.appearanceId = appearanceId;
        enabled = true;
        usefulSeconds = chargedSeconds = 0;
        foundCreature = false;
        startingBalance = balance;
    }

    /// <summary>So much more time of guiding. The session ends with the last second of the balance.</summary>
    /// <returns>The whole seconds to charge for it.</returns>
    public int Advance(double seconds, int balance)
    {
        if (!enabled || balance <= 0 || seconds <= 0)
            return 0;

        foundCreature = true;
        usefulSeconds += seconds;
        int charge = (int)Math.Clamp(Math.Floor(usefulSeconds) - chargedSeconds, 0, balance);
        chargedSeconds += charge;
        enabled = charge < balance;
        return charge;
    }

    /// <returns>The seconds that are missing to the minimum.</returns>
    public int Stop(int balance)
    {
        bool wasUseful = enabled && (foundCreature || usefulSeconds > 0);
        int charge = wasUseful ? Math.Clamp(MinimumSeconds - chargedSeconds, 0, Math.Max(0, balance)) : 0;
        enabled = false;
        chargedSeconds += charge;
        return charge;
    }

    public CreatureTrackingSession Copy() => (CreatureTrackingSession)MemberwiseClone();
}
