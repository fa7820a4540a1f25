namespace Vornhollow.Game.Tests;

/// <summary>All that a player has earned or paid for and that does not change by itself, as amounts by name.</summary>
public sealed class Wealth
{
    private static readonly int[] lastingCurrencies =
    [
        Currency.CoinsId,
        Currency.DiamondsId,
        Currency.TrainingPointsId,
        Currency.CompanionEssenceId,
    ];

    private readonly SortedDictionary<string, long> amounts = [];

    public static Wealth Of(GameController hub)
    {
        var wealth = new Wealth();
        foreach (int id in lastingCurrencies)
            wealth.Add($"currency {id}", hub.walletController.GetBalance(id));
        foreach (var item in hub.inventoryController.items)
            wealth.Add($"{item.id}", item.amount.GetValue());
        foreach (var building in hub.buildController.activeBuildings.Where(building => Enum.IsDefined(building.Kind)))
            wealth.Add($"levels of {building.Kind}", building.level);
        wealth.Add("level", hub.progressController.level.GetValue());
        wealth.Add("experience", hub.progressController.experience.GetValue());
        return wealth;
    }

    /// <summary>Empty when there is none.</summary>
    public string DifferenceFrom(Wealth before) =>
        string.Join(
            ", ",
            before
                .amounts.Keys.Union(amounts.Keys)
                .Select(name => (name, Was: before.amounts.GetValueOrDefault(name), Is: amounts.GetValueOrDefault(name)))
                .Where(amount => amount.Was != amount.Is)
                .Select(amount => $"{amount.name} {amount.Was} → {amount.Is}")
        );

    private void Add(string name, long amount) => amounts[name] = amounts.GetValueOrDefault(name) + amount;
}
