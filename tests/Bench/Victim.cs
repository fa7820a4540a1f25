using System.Globalization;
using Newtonsoft.Json.Linq;
using Vornhollow.Services;

namespace Vornhollow.Bench;

/// <summary>A game that does one thing again and again until it is killed. It tells its books at the start and after each time.</summary>
sealed class Victim
{
    public const string Argument = "--until-killed";

    private const int Stock = 5000,
        GemsOfAPack = 120,
        PotionsOfTheFirstDay = 2;

    private const ItemId Ware = ItemId.LargeXpPotion;

    private static readonly DateTime FirstDay = new(2026, 5, 14, 12, 0, 0);

    private readonly string folder;
    private readonly TestGame game;

    public Victim(string folder)
    {
        this.folder = folder;
        NotePayments();
        game = new($"{FirstDay:s}", folder: folder);
    }

    public enum Deed
    {
        Save,
        Purchase,
        Claim,
        Craft,
        Trade,
    }

    private GameController Hub => game.gameController;
    private InventoryController Bag => Hub.inventoryController;
    private GuildController Guild => Hub.guildController;
    private DailyRewardsController Streak => Hub.dailyRewardsController;
    private DateTime RewardDay => DateTime.ParseExact(Streak.currentDay!, "yyyyMMdd", CultureInfo.InvariantCulture);

    public void RepeatUntilKilled(Deed deed)
    {
        if (!Hub.characterController.wasCharacterSetup)
            Prepare();
        game.Backend.Delay = (1, 5);
        game.Play(2); // the store delivers what was paid before the kill
        while (true)
        {
            Hub.navigationController.PopAllViewController();
            Hub.saveWriter.Finish();
            Console.WriteLine(Count(deed));
            Do(deed);
        }
    }

    private void Prepare()
    {
        game.SkipTutorials();
        game.SetBalance(Currency.DiamondsId, Stock);
        game.SetBalance(Currency.CoinsId, 1_000_000);
        if (game.Await(Guild.Create(new("Night Watch", "Always awake.", true, 1, 2, 3))) is { } refusal)
            throw new InvalidOperationException(refusal);
        foreach (int id in (int[])[Currency.CoinsId, Currency.DiamondsId, Currency.TrainingPointsId])
            game.SetBalance(id, 0);
        Bag.items.Clear();
        Bag.rewardedInventoryCapacity = 1_000_000;
        foreach (var id in (ItemId[])[ItemId.SmallPotionIngredient, Ware])
            Bag.Add(id, Stock);
        Streak.UpdateDailyReward();
        Hub.characterController.wasCharacterSetup = true;
        Hub.Save(async: false);
    }

    private void Do(Deed deed)
    {
        switch (deed)
        {
            case Deed.Save:
                Hub.walletController.Add(Currency.TrainingPointsId, 1);
                Hub.Save(async: true);
                break;
            case Deed.Purchase:
                game.Click(game.FindInShop("gems0").storeButton);
                ((PracticeStoreSheet)game.Host.Cover!).Answer(PracticeOutcome.Buy);
                NotePayments();
                game.Scene.Step();
                break;
            case Deed.Claim:
                // Every other day, so that the reward is always that of the first.
                game.SetServerTime(TimeUtil.GetUnixTime(RewardDay.AddDays(Streak.currentDayClaimed ? 2.5 : .5)));
                Streak.UpdateDailyReward();
                game.Click(Hub.navigationController.Present<DailyRewardsVC>().claimButton);
                game.Click(game.Top<RewardsVC>().continueButton);
                break;
            case Deed.Craft:
                // With a single bottle nobody asks how many.
                Bag.Add(ItemId.SmallEmptyPotion, 1 - Bag.GetAmount(ItemId.SmallEmptyPotion));
                game.Click(game.Shown<CraftCell>(game.VisitStation(BuildingId.PotionsCraftStation))[0].craftButton);
                break;
            case Deed.Trade:
                Trade();
                break;
        }
        game.Scene.Step();
    }

    /// <summary>What was offered before leaves the shelf, as if a member had bought it.</summary>
    private void Trade()
    {
        foreach (var offer in Guild.GetOffers())
            Await(done => Hub.azureController.RemoveGuildTradeItem(offer.uuid, 1, (_, _) => done()));
        if (game.Await(Guild.Sell(Bag.GetItem(Ware)!, 1)) is { } refusal)
            throw new InvalidOperationException(refusal);
    }

    /// <summary>The store forgets an order once it is confirmed, so each is noted before the game can hear of it.</summary>
    private void NotePayments()
    {
        string orders = Path.Combine(folder, PracticeStore.FileName);
        foreach (var order in File.Exists(orders) ? JArray.Parse(File.ReadAllText(orders)) : [])
            Note((string)order["TransactionId"]!);
    }

    private void Note(string id) => File.Create(Path.Combine(folder, $"{id}.noted")).Dispose();

    private int CountNoted() => Directory.GetFiles(folder, "*.noted").Length;

    /// <summary>A ware may be paid for and not reach the shelf, like one sold to a trader. It may never be there and in the bag.</summary>
    private Books CountTrades()
    {
        Await(done => Hub.azureController.ReloadTrade((_, _) => done()));
        Guild.GetOffers().ForEach(offer => Note(offer.uuid));
        var (given, paid) = (Stock - Bag.GetAmount(Ware), game.Coins / Bag.GetSellPrice(Bag.GetItem(Ware)!));
        return new(given, paid + Math.Max(0, CountNoted() - given));
    }

    private Books Count(Deed deed) =>
        deed switch
        {
            Deed.Save => new(game.Balance(Currency.TrainingPointsId), game.Balance(Currency.TrainingPointsId)),
            Deed.Purchase => new(CountNoted(), game.Gems / GemsOfAPack),
            Deed.Claim => new(
                (RewardDay - FirstDay.Date).Days / 2 + (Streak.currentDayClaimed ? 1 : 0),
                Bag.GetAmount(ItemId.MediumPotion) / PotionsOfTheFirstDay
            ),
            Deed.Craft => new(Stock - Bag.GetAmount(ItemId.SmallPotionIngredient), Bag.GetAmount(ItemId.SmallPotion)),
            _ => CountTrades(),
        };

    private void Await(Action<Action> begin)
    {
        bool isDone = false;
        begin(() => isDone = true);
        game.Scene.StepUntil(() => isDone);
    }

    /// <summary>How many times the deed was paid for, and how many times it has brought what it brings.</summary>
    public sealed record Books(int Paid, int Got)
    {
        /// <summary>The next among the lines of the log; none when the game has ended.</summary>
        public static Books? Read(TextReader lines)
        {
            while (lines.ReadLine() is { } line)
                if (line.Split(' ') is ["books", var paid, var got])
                    return new(int.Parse(paid), int.Parse(got));
            return null;
        }

        public override string ToString() => $"books {Paid} {Got}";
    }
}
