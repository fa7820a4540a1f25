using static Vornhollow.Game.MonthlyChallengeRewardType;

namespace Vornhollow.Game;

// A step of the month's reward track. What it will hold is not drawn yet, so it shows the kind and explains itself when pressed.
public partial class RewardCell
{
    public void Setup(MonthlyChallengeReward reward, bool isPremium)
    {
        int amount = reward.amount;
        var creature = reward.type == CompanionPoints ? gameController.enemyController.GetEnemyConfig((EnemyId)reward.tag) : null;
        bool isEpicPiece = isPremium && amount == 1 && (reward.type is Weapon or Armor);
        switch (reward.type)
        {
            case Weapon or Armor when isEpicPiece:
                ShowKind("sword-altar", "Hud/MonthlyRewardEquipmentLabel");
                break;
            case HardCurrency:
                SetupCurrency(Currency.DiamondsId, amount);
                break;
            case SoftCurrency:
                SetupCurrency(Currency.CoinsId, amount);
                break;
            case Energy:
                SetupCurrency(Currency.EnergyId, amount);
                break;
            case Mana:
                SetupCurrency(Currency.ManaId, amount);
                break;
            case TrainingPoints:
                SetupCurrency(Currency.TrainingPointsId, amount);
                break;
            case CompanionEssence:
                SetupCurrency(Currency.CompanionEssenceId, amount);
                break;
            case TrackingTime:
                SetupCurrency(Currency.TrackingTimeId, amount);
                break;
            case BuildingResources:
                ShowKind("wood-pile", "Inventory/BuildingResources");
                break;
            case CraftingResources:
                ShowKind("metal-bar", "Inventory/CraftResources");
                break;
            case Potions:
                ShowKind("standing-potion", "Inventory/Potions");
                break;
            case Food:
                ShowKind("chicken-leg", "Inventory/Food");
                break;
            case Weapon:
                ShowKind("crossed-swords", "Inventory/Weapons");
                break;
            case Armor:
                ShowKind("breastplate", "Inventory/ArmorPieces");
                break;
            case CompanionPoints when creature != null:
                SetupCompanion(creature, 0, amount);
                break;
            case SeaShells:
                Setup(BundleEntry.Of(ObjectType.ITEM, (int)ItemId.Shell, amount));
                break;
            case LockPicks:
                Setup(BundleEntry.Of(ObjectType.ITEM, (int)ItemId.LockPick, amount));
                break;
            case InventoryExpansion:
                SetupStorage(amount);
                break;
            default:
                HideEverything();
                return;
        }
        showDetails = () => GeneralDialogVC.ShowErrorDialog(Texts.Get("Hud/RewardInfoTitle"), Explain(), gameController);

        void ShowKind(string symbol, string term) => Show(SpritePath.Icon(symbol, "cream", "brass"), Plus(amount), Texts.Get(term));

        string Explain() =>
            reward.type switch
            {
                _ when isEpicPiece => Texts.Get("Hud/MonthlyRewardEquipment"),
                TrackingTime => Texts.Get("CreatureTracking/InfoDescription"),
                TrainingPoints => $"{Plus(amount)} {CompanionText.Get("TrainingPoints")}\n\n{CompanionText.Get("PointsDescription")}",
                CompanionEssence => $"{Plus(amount)} {CompanionText.Get("Essence")}\n\n{CompanionText.Get("EssenceDescription")}",
                Potions or Food or Weapon or Armor when isPremium => Texts.Get($"Hud/MonthlyReward{reward.type}Extra", $"{amount}"),
                _ => Texts.Get($"Hud/MonthlyReward{reward.type}", $"{amount}", creature?.name ?? ""),
            };
    }
}
