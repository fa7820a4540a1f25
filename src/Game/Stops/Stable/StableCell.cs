namespace Vornhollow.Game;

/// <summary>One mount on the ground of its world: what it brings, and the button that buys it, rides it or gets off.</summary>
public class StableCell : GameWidget
{
    public Widget card = null!,
        iconBgImage = null!;
    public Image iconImage = null!;
    public Label titleLabel = null!,
        sightLabel = null!,
        movementLabel = null!,
        storageLabel = null!,
        stateLabel = null!;
    public Icon gemIcon = null!;
    public Button buyButton = null!,
        mountButton = null!,
        unmountButton = null!;
    public Particles sparks = null!;

    public void Setup(HorseConfig mount)
    {
        bool isRidden = mount.id == gameController.horseController.mountedHorseId;
        card.Look = Theme.Look(isRidden ? "slipWorn" : "slip");
        iconBgImage.Look = Theme.Look(mount.usesUpperworldModel ? "pasture" : "underPasture");
        ResourcesUtil.LoadSpriteAsync(mount.icon, iconImage);
        titleLabel.Text = mount.displayName;
        sightLabel.Text = Bonus(NumUtil.FormatDistance(mount.sightBonus, gameController), "InteractionRange");
        movementLabel.Text = Bonus(NumUtil.WithPercentSign($"{MathF.Round(mount.movementBonus * 100)}"), "MovementSpeed");
        storageLabel.Text = Bonus($"{mount.carryBonus}", "InventoryStorage");

        stateLabel.Text = mount.unlocked
            ? Texts.Get(isRidden ? "General/Mounted" : "General/Owned")
            : $"{StringUtil.Caption("General/Price")}{NumUtil.Format(mount.price)}";
        gemIcon.Active = buyButton.Active = !mount.unlocked;
        buyButton.IsOutOfReach = gameController.walletController.GetBalance(Currency.DiamondsId) < mount.price;
        mountButton.Active = mount.unlocked && !isRidden;
        unmountButton.Active = mount.unlocked && isRidden;
    }

    public void Celebrate()
    {
        iconImage.Play("pop");
        sparks.Burst();
    }

    private static string Bonus(string amount, string term) => $"<b>+{amount}</b> {Texts.Get($"Settlement/StableHorse{term}")}";

    [Sample]
    private void ForSale() => Setup(gameController.horseController.horseConfigs[4]);
}
