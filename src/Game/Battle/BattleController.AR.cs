namespace Vornhollow.Game;

// The fight stands still while the creature is being placed in the player's room.
public partial class BattleController
{
    /// <summary>Of the last fight, for the words that go with its pictures.</summary>
    public bool lastBattleWasWonInAR;

    private bool isPausedForPlacement;

    public bool arModeEnabled => gameController.arController.session != null;

    public bool AllowsAR => Fight.RewardTier == RewardTier.Plain && ARSupportChecker.IsSupported(gameController.host);

    /// <summary>Only on the player's turn, when nothing is under way that would have to be held up.</summary>
    public bool TryPauseForPlacement()
    {
        if (!allowedToFight || IsAiming || !AllowsAR)
            return false;
        TakeTurnFromPlayer();
        isPausedForPlacement = true;
        return true;
    }

    /// <summary>Gives back the turn that the placement took, and no other.</summary>
    public void ResumeAfterPlacement()
    {
        if (isPausedForPlacement && !HasEnded)
        {
            allowedToFight = true;
            attackStartTime = 0;
            StopAiming();
        }
        isPausedForPlacement = false;
    }
}
