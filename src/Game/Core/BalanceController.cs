namespace Vornhollow.Game;

/// <summary>The few numbers that rewards of every kind have in common.</summary>
public class BalanceController : Controller
{
    public float GetMissionItemChance() => .5f;

    public float GetCoinsLuckMultiplier() => 1 + .05f * gameController.skillController.GetSkillLevel(SkillType.Luck);

    public float GetCurrencyRegenMultiplier() => 1;
}
