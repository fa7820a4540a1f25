namespace Vornhollow.Game;

/// <summary>The wanted poster of the creature hunt.</summary>
public class HuntingChallengeVC() : HuntVC("HuntingChallenge")
{
    public Image enemyIcon = null!;

    public override void OnWillAppear(bool newlyPresented)
    {
        base.OnWillAppear(newlyPresented);
        ResourcesUtil.LoadSpriteAsync(Hunts.GetHuntedCreature()?.iconResPath, enemyIcon);
    }

    [Sample]
    private void Running() => Hunts.LoadSaveGame(SampleHunt(gameController, ChallengesController.ChallengeType.KillSpecificEnemy));
}
