namespace Vornhollow.Game;

/// <summary>The developer's panel, which brings every state of the game within a tester's reach. It speaks only English.</summary>
public partial class COverlay : ViewController
{
    private const int Tiers = 12;

    private static readonly ArmorType[] armorTypes = [ArmorType.Heavy, ArmorType.Medium, ArmorType.Light];
    private static readonly ItemType[] weaponTypes =
    [
        .. Enum.GetValues<ItemType>().Where(type => InventoryController.IsWeapon(type) || type == ItemType.Shield),
    ];

    public Widget contentPanel = null!;

    private ArmorType selectedArmorType = ArmorType.Light;
    private ItemType selectedWeaponType = ItemType.Sword;

    private InventoryController Inventory => gameController.inventoryController;

    /// <summary>Only for a game that was started with --developer.</summary>
    public static void Open(GameController gameController)
    {
        if (gameController.host.IsDeveloper && gameController.navigationController.Find<COverlay>() == null)
            gameController.navigationController.Present<COverlay>();
    }

    public override void OnWillAppear(bool newlyPresented)
    {
        if (newlyPresented)
        {
            if (Inventory.GetEquipedItem(ItemType.Chest) is { quality: > 0 } chest && armorTypes.Contains(chest.armorType))
                selectedArmorType = chest.armorType;
            var held = Inventory.GetEquipedLeftHandedItem() ?? Inventory.GetEquipedRightHandedItem();
            if (held != null && weaponTypes.Contains(held.itemType))
                selectedWeaponType = held.itemType;
        }
        RefreshDisplay();
    }

    public override void OnCloseButtonPressed() => CloseWithClick();

    private void RefreshDisplay()
    {
        contentPanel.Clear();
        AddSection("Progress", 2, Progress());
        if (!gameController.battleNode.Active)
            AddSection("Fights", 3, Fights());
        AddSection("Money and things", 2, Belongings());
        AddSection("Days and events", 2, Days());

        AddSection("Armour", 3, armorTypes.Select(type => new Cheat($"{type}", () => selectedArmorType = type, type == selectedArmorType)));
        AddGrid(
            6,
            AllTiers.Select(tier => new Cheat(
                $"{tier}",
                () => Inventory.TryEquipArmorSet(selectedArmorType, tier),
                tier == Inventory.GetEquippedArmorSetTier(selectedArmorType)
            ))
        );

        AddSection(
            "Weapon",
            3,
            weaponTypes.Select(type => new Cheat($"{type}", () => selectedWeaponType = type, type == selectedWeaponType))
        );
        AddGrid(
            6,
            AllTiers
                .Where(tier => Inventory.GetWeaponTierTemplate(selectedWeaponType, tier) != null)
                .Select(tier => new Cheat(
                    $"{tier}",
                    () => Inventory.TryEquipWeaponTier(selectedWeaponType, tier),
                    Holds(selectedWeaponType, tier)
                ))
        );

        var hero = gameController.characterController;
        AddSection(
            "Hero",
            4,
            Enum.GetValues<CharacterRace>()
                .Select(race => new Cheat($"{race}", () => SwitchCharacterAppearance(race, hero.male), race == hero.characterRace))
        );
        AddGrid(
            2,
            [
                new("Male", () => SwitchCharacterAppearance(hero.characterRace, true), hero.male),
                new("Female", () => SwitchCharacterAppearance(hero.characterRace, false), !hero.male),
            ]
        );
    }

    private static IEnumerable<int> AllTiers => Enumerable.Range(1, Tiers);

    private bool Holds(ItemType type, int tier) =>
        Inventory.items.Exists(item => item.equiped && item.itemType == type && (int)item.quality == tier);

    private void SwitchCharacterAppearance(CharacterRace race, bool male)
    {
        gameController.characterController.characterRace = race;
        gameController.characterController.male = male;
        gameController.mapController.UpdatePlayerModel();
    }

    private void AddSection(string title, int across, IEnumerable<Cheat> cheats)
    {
        var heading = ScreenLoader.Load<SeperatorCell>();
        heading.Setup(title);
        contentPanel.Add(heading);
        AddGrid(across, cheats);
    }

    private void AddGrid(int across, IEnumerable<Cheat> cheats)
    {
        const float Width = 474,
            Gap = 6;
        var grid = new Widget
        {
            Flow = Flow.Grid,
            Gap = Gap,
            Cell = new Vector2(MathF.Floor((Width + Gap) / across - Gap), 58),
        };
        foreach (var cheat in cheats)
        {
            var button = new Button
            {
                Name = cheat.Name,
                Look = Theme.Look(cheat.IsOn ? "slipOn" : "slip"),
                Click = () => Use(cheat),
            };
            button.Add(
                new Label
                {
                    At = Anchor.Fill,
                    Inset = new Edges(6, 2, 6, 2),
                    Text = cheat.Name,
                    TextSize = 24,
                    MinSize = 15,
                }
            );
            grid.Add(button);
        }
        contentPanel.Add(grid);
    }

    private void Use(Cheat cheat)
    {
        gameController.sfxController.PlayClick();
        cheat.Do();
        gameController.Save(async: true);
        if (isVisible)
            RefreshDisplay();
    }

    private sealed record Cheat(string Name, Action Do, bool IsOn = false);
}
