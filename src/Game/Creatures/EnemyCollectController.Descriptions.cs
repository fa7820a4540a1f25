using static Vornhollow.Game.CompanionProgression;

namespace Vornhollow.Game;

// The perks in words, with the very numbers that fights and the map apply.
public partial class EnemyCollectController
{
    public static string FormatPerkValue(decimal value) => value.ToString("0.##", NumUtil.Culture);

    public string GetShortDescription(CompanionPerkId perkId, EnemyId id, int level) =>
        perkId switch
        {
            CompanionPerkId.Attack or CompanionPerkId.ChainAttack or CompanionPerkId.Heal or CompanionPerkId.RestoreMana => ShortText(
                perkId,
                AmountText(perkId, id, level)
            ),
            CompanionPerkId.Cure or CompanionPerkId.BlockFirstStrike or CompanionPerkId.Overpowered => ShortText(perkId, "0"),
            CompanionPerkId.MineExpert or CompanionPerkId.FishExpert or CompanionPerkId.NatureExpert or CompanionPerkId.Vision =>
                GetMapPerkDescription(perkId, id, level),
            _ when Enum.IsDefined(perkId) => GetPercentageDescription(perkId, id, level, showNextLevel: false),
            _ => "",
        };

    /// <summary>With what the next level brings, and what a mythic companion does besides.</summary>
    public string GetDescription(CompanionPerkId perkId, EnemyId id, int level, string companionName)
    {
        bool isMythic = RarityOf(id) == Mythic;
        return perkId switch
        {
            CompanionPerkId.Heal when AmountText(perkId, id, level) == AmountText(perkId, id, level + 1) => Short(),
            CompanionPerkId.RestoreMana when GetCompanionPerkCount(perkId, id, level) > 1 => WithNextLevel()
                + "\n"
                + PerkText("ManaBudget", GetManaBudget(id, level)),
            CompanionPerkId.Attack or CompanionPerkId.ChainAttack or CompanionPerkId.Heal or CompanionPerkId.RestoreMana => WithNextLevel(),
            CompanionPerkId.Cure when isMythic => Short() + "\n" + PerkText("CureRefund", CureRefundPercent),
            CompanionPerkId.BlockFirstStrike when isMythic => Short() + "\n" + PerkText("IntimidateGuard", IntimidateReductionPercent),
            CompanionPerkId.Shield or CompanionPerkId.Stun or (>= CompanionPerkId.Critical and <= CompanionPerkId.Scavenger) =>
                GetPercentageDescription(perkId, id, level, showNextLevel: true),
            _ => Short(),
        };

        string Short() => GetShortDescription(perkId, id, level);
        string WithNextLevel() =>
            Texts.Get(
                $"Enemies/Perk{(int)perkId:000}Description",
                AmountText(perkId, id, level),
                companionName,
                AmountText(perkId, id, level + 1)
            );
    }

    /// <param name="combined">Whether several slots add up to this value.</param>
    public string GetPerkPercentage(CompanionPerkId perkId, EnemyId id, int level, out bool combined)
    {
        int rarity = RarityOf(id);
        int copies = perkId is CompanionPerkId.Critical or CompanionPerkId.Finisher or CompanionPerkId.Scavenger
            ? ShownCopies(perkId, id, level)
            : 1;
        combined = copies > 1;
        return FormatPerkValue(
            100
                * perkId switch
                {
                    CompanionPerkId.Shield => ShieldReduction(rarity, level),
                    CompanionPerkId.Stun => Stun(rarity, level),
                    CompanionPerkId.Critical => Critical(rarity, level, copies),
                    CompanionPerkId.Finisher => Finisher(rarity, level, copies) - 1,
                    CompanionPerkId.Light or CompanionPerkId.Dark => ElementalPower(rarity, level) - 1,
                    CompanionPerkId.Scavenger => Luck(rarity, level, copies) - 1,
                    _ => throw new ArgumentOutOfRangeException(nameof(perkId), perkId, "This perk is not a percentage"),
                }
        );
    }

    public string GetPercentageDescription(CompanionPerkId perkId, EnemyId id, int level, bool showNextLevel)
    {
        string now = GetPerkPercentage(perkId, id, level, out bool combined);
        string text = CombinedIf(combined, ShortText(perkId, now));
        if (!showNextLevel)
            return text;

        string next = GetPerkPercentage(perkId, id, level + 1, out _);
        if (next != now)
            text += "\n" + Texts.Get("Enemies/PerkPercentAtLevel", FormatPerkValue(level + 1), next);
        if (RarityOf(id) != Mythic)
            return text;

        int copies = ShownCopies(perkId, id, level);
        return perkId switch
        {
            CompanionPerkId.Stun => text
                + "\n"
                + Texts.Get(
                    "Enemies/PerkExtraStun",
                    FormatPerkValue(ExtraStunPercent(Mythic, copies)),
                    FormatPerkValue(StunCharges(copies))
                ),
            CompanionPerkId.Critical => text + "\n" + PerkText("CriticalDamage", CriticalMultiplier(Mythic, copies)),
            _ => text,
        };
    }

    public string GetMapPerkDescription(CompanionPerkId perkId, EnemyId id, int level)
    {
        int rarity = RarityOf(id),
            copies = ShownCopies(perkId, id, level);
        return CombinedIf(
            copies > 1,
            perkId == CompanionPerkId.Vision
                ? ShortText(perkId, NumUtil.FormatDistance(Vision(rarity, copies), gameController))
                : Texts.Get("Enemies/PerkAverageYield", ShortText(perkId, FormatPerkValue(Gathering(rarity, copies))))
        );
    }

    private static string PerkText(string suffix, decimal value) => Texts.Get("Enemies/Perk" + suffix, FormatPerkValue(value));

    private static string ShortText(CompanionPerkId perkId, string value) =>
        Texts.Get($"Enemies/Perk{(int)perkId:000}ShortDescription", value);

    private static string CombinedIf(bool combined, string text) => combined ? Texts.Get("Enemies/PerkCombinedEffect") + "\n" + text : text;

    /// <summary>A slot that is still locked is described as if it were the only one.</summary>
    private int ShownCopies(CompanionPerkId perkId, EnemyId id, int level) => Math.Max(1, GetCompanionPerkCount(perkId, id, level));

    private string AmountText(CompanionPerkId perkId, EnemyId id, int level) =>
        FormatPerkValue(
            perkId switch
            {
                CompanionPerkId.Attack => GetAttackDamage(id, level),
                CompanionPerkId.ChainAttack => GetChainAttackDamage(id, level),
                CompanionPerkId.Heal => GetHealthRestoreAmount(id, level),
                _ => GetManaRestoreAmount(id, level),
            }
        );
}
