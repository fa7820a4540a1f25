using Reward = Vornhollow.Game.MonthlyChallengeRewardType;

namespace Vornhollow.Game;

// A new month. All players draw from the same seed, so the order and number of the draws must never change.
public partial class MonthlyChallengesController
{
    private const int DaysBetweenGroups = 3,
        LastUnlockInFebruary = 25,
        FreeSwaps = 10,
        PremiumSwaps = 20;

    private static readonly int[] groupSizes = [10, 9, 8, 7, 6, 5, 4, 4, 3, 3];

    private readonly IReadOnlyList<MonthlyStep> steps = Table.Load<MonthlyStep>("monthlySteps");
    private readonly IReadOnlyList<MonthlyRewardAmounts> rewardAmounts = Table.Load<MonthlyRewardAmounts>("monthlyRewards");

    public int GetPointsRequiredForReward(int index) => steps[index].points;

    public int GetRewardAmount(Reward type, bool premium) =>
        rewardAmounts.FirstOrDefault(row => row.type == type) is { } amounts
            ? premium
                ? amounts.premium
                : amounts.free
            : 1;

    private void BeginMonth(DateTime month)
    {
        currentMonth = KeyOf(month);
        Log.Info($"[MonthlyChallenges] new month {currentMonth}");
        totalPointsCollected = 0;
        premiumUnlocked = premiumShared = false;
        (activeChallenges, activeRewards, activePremiumRewards) = ([], [], []);
        DrawMissingLists(month);
    }

    /// <summary>All three are drawn in any case, since each takes its numbers after the one before.</summary>
    private void DrawMissingLists(DateTime month)
    {
        var random = RandomUtil.NewRandomMT(currentMonth!.Sum(digit => digit));
        Fill(activeChallenges, DrawChallenges(random, month));
        var (freeOrder, premiumOrder) = (Shuffled(random, FreeSwaps), Shuffled(random, PremiumSwaps));
        Fill(activeRewards, [.. freeOrder.Select(type => DrawReward(random, type, premium: false))]);
        Fill(activePremiumRewards, [.. premiumOrder.Select(type => DrawReward(random, type, premium: true))]);
        lacksAList = false;
        SetThresholds();

        static void Fill<T>(List<T> list, List<T> drawn)
        {
            if (list.Count == 0)
                list.AddRange(drawn);
        }
    }

    /// <summary>No reward asks for more points than the month has.</summary>
    private void SetThresholds()
    {
        int allPoints = int.CreateSaturating(activeChallenges.Sum(challenge => (long)challenge.reward));
        for (int i = 0; i < Math.Min(activeRewards.Count, steps.Count); i++)
            activeRewards[i].pointsRequired = Math.Min(GetPointsRequiredForReward(i), allPoints);
    }

    private List<MonthlyChallenge> DrawChallenges(MTRandom random, DateTime month)
    {
        List<MonthlyChallengeKind> pool = [.. kinds, .. kinds];
        List<MonthlyChallenge> board = [];
        for (int group = 0; group < groupSizes.Length; group++)
        {
            int day = Math.Min(1 + group * DaysBetweenGroups, month.Month == 2 ? LastUnlockInFebruary : int.MaxValue);
            long unlockDate = TimeUtil.GetUnixTime(new DateTime(month.Year, month.Month, day, 0, 0, 0, DateTimeKind.Utc));
            for (int i = 0; i < groupSizes[group]; i++)
            {
                var kind = pool[random.Next(0, pool.Count)];
                pool.Remove(kind);
                board.Add(
                    new MonthlyChallenge
                    {
                        type = kind.type,
                        amountRequired = random.Next(kind.minAmount, kind.maxAmount + 1),
                        targetType = DrawTarget(random, kind),
                        reward = kind.points,
                        unlockDate = unlockDate,
                        sortId = board.Count,
                    }
                );
            }
        }
        return board;
    }

    private int DrawTarget(MTRandom random, MonthlyChallengeKind kind)
    {
        var species = gameController.enemyCollectController.enemyCollectInfos;
        return kind.type switch
        {
            MonthlyChallengeType.KillSpecificEnemy or MonthlyChallengeType.UseCompanion => (int)species[random.Next(0, species.Count)].id,
            MonthlyChallengeType.CollectItems => (int)gameController.inventoryController.getRandomQuestItem(randomSeed: -1).id,
            _ => random.Next(kind.firstTarget, kind.lastTarget + 1),
        };
    }

    /// <summary>Rewards only change places with a close neighbour, so the good ones stay near the end.</summary>
    private Reward[] Shuffled(MTRandom random, int swaps)
    {
        Reward[] order = [.. steps.Select(step => step.reward)];
        for (int i = 0; i < swaps; i++)
        {
            int place = random.Next(2, order.Length),
                partner = place - 1 - random.Next(0, 2);
            (order[place], order[partner]) = (order[partner], order[place]);
        }
        return order;
    }

    private MonthlyChallengeReward DrawReward(MTRandom random, Reward type, bool premium) =>
        new()
        {
            type = type,
            amount = GetRewardAmount(type, premium),
            tag =
                type is not (Reward.Potions or Reward.Food or Reward.Weapon or Reward.Armor) ? 0
                : premium ? random.Next(4, 7)
                : random.Next(6, 9),
        };
}
