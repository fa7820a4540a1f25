namespace Vornhollow.Game;

/// <summary>One value of the hero's overview, with a line for everything that adds to it.</summary>
public class AccountCell : GameWidget
{
    public Image defaultIcon = null!;
    public Label defaultTitle = null!,
        defaultAmount = null!;

    public static AccountCell For(AccountStat stat)
    {
        var cell = ScreenLoader.Load<AccountCell>();
        ResourcesUtil.LoadSpriteAsync(stat.Icon, cell.defaultIcon);
        cell.defaultTitle.Text = stat.Title;
        cell.defaultAmount.Text = stat.Amount;
        foreach (var bonus in stat.Bonuses)
            cell.Add(AccountBonusCell.For(bonus));
        return cell;
    }
}

/// <summary>One source of a value: the folk, a skill, a piece of gear.</summary>
public class AccountBonusCell : Widget
{
    public Label titleLabel = null!,
        amountLabel = null!;

    public static AccountBonusCell For(AccountBonus bonus)
    {
        var cell = ScreenLoader.Load<AccountBonusCell>();
        cell.titleLabel.Text = bonus.Title;
        cell.amountLabel.Text = bonus.Amount;
        cell.titleLabel.Color = cell.amountLabel.Color = Theme.Color(bonus.IsFromRace ? "sapphireDark" : "emeraldDark");
        return cell;
    }
}
