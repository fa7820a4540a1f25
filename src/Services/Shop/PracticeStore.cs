using Vornhollow.Engine;

namespace Vornhollow.Services;

/// <summary>Stands in for a store. It sells everything for play money, asks for no data, and keeps its orders like a real one.</summary>
/// <param name="isDeveloper">Its sheet then offers the rarer ways in which a purchase can end.</param>
public sealed class PracticeStore(string dataFolder, Canvas canvas, bool isDeveloper, Func<long> clock) : IStore
{
    public const string FileName = "orders.json";

    private const int SecondsForApproval = 60;

    private static readonly Dictionary<string, (decimal Price, string Term)> shelf = new()
    {
        ["smallgemspack"] = (1.99m, "Store/GemPack"),
        ["mediumgemspack"] = (4.99m, "Store/GemPack"),
        ["largegemspack"] = (9.99m, "Store/GemPack"),
        ["extralargegemspack"] = (19.99m, "Store/GemPack"),
        ["seriouslargegemspack"] = (49.99m, "Store/GemPack"),
        ["extremelargegemspack"] = (99.99m, "Store/GemPack"),
        ["removeads"] = (9.99m, "Trading/ShopRemoveAds"),
        ["levelupoffer"] = (4.99m, "Store/SpecialOffer"),
        ["basicspecialoffer"] = (2.99m, "Store/SpecialOffer"),
        ["bigspecialoffer"] = (9.99m, "Store/SpecialOffer"),
        ["premiumrewards"] = (4.99m, "Quests/MonthlyPremiumRewards"),
        ["dailyoffer"] = (1.99m, "Store/DailyOffer"),
    };

    private readonly OrderBook book = new(Path.Combine(dataFolder, FileName));
    private readonly Reports<IStoreListener> reports = new();

    /// <summary>Paid orders that count as deferred until the program starts anew.</summary>
    private readonly HashSet<string> heldBack = [];
    private Dictionary<string, ProductDefinition> products = [];

    /// <summary>Open like a deferred order, for a game that begins anew behind the sheet.</summary>
    private Order? onSheet;

    public bool IsConnected { get; private set; }
    public string AboutMoney => Texts.Get("Store/PlayMoney");
    public float SecondsToConnect { get; set; } = 1;

    /// <summary>What shall go wrong at the next chance, once.</summary>
    public HashSet<StoreMishap> Mishaps { get; } = [];

    /// <summary>Products that have a price but cannot be bought.</summary>
    public HashSet<string> Unavailable { get; } = [];

    public void Advance(float seconds, IStoreListener listener)
    {
        if (IsConnected && Mishaps.Remove(StoreMishap.Disconnected))
        {
            IsConnected = false;
            listener.OnStoreDisconnected("The connection is lost");
        }
        if (IsConnected && products.Count > 0 && book.Orders.Count > 0)
            AnswerDeferredOrders();
        reports.Tell(seconds, listener);
    }

    public void Connect() =>
        reports.Add(
            listener =>
            {
                IsConnected = true;
                listener.OnStoreConnected();
            },
            SecondsToConnect
        );

    public void FetchProducts(IReadOnlyList<ProductDefinition> wanted)
    {
        products = wanted.Where(product => shelf.ContainsKey(NameOf(product.Id))).ToDictionary(product => product.Id);
        reports.Add(listener => listener.OnProductsFetched(products.Count));
    }

    public StoreProduct? GetProduct(string productId) =>
        products.ContainsKey(productId) ? new StoreProduct(PriceOf(productId), !Unavailable.Contains(productId)) : null;

    public void FetchPurchases() => reports.Add(ReportPurchases);

    public void Purchase(string productId, string reference)
    {
        var order = new Order(Guid.NewGuid().ToString("N"), productId, reference, OrderState.Paid);
        if (!IsConnected || GetProduct(productId) is not { IsAvailable: true })
            Fail(order, PurchaseFailureReason.ProductUnavailable);
        else if (!products[productId].IsConsumable && book.Orders.Any(other => other.ProductId == productId))
            Fail(order, PurchaseFailureReason.DuplicateTransaction);
        else
        {
            onSheet = order;
            var sheet = ScreenLoader.Load<PracticeStoreSheet>();
            sheet.Setup(Texts.Get(shelf[NameOf(productId)].Term), PriceOf(productId), isDeveloper, outcome => Conclude(order, outcome));
            sheet.Open(canvas);
        }
    }

    public bool IsPaid(StoreOrder order) => FindPaid(order) != null;

    public void Confirm(StoreOrder order)
    {
        if (FindPaid(order) is not { } paid)
            return;
        if (products.GetValueOrDefault(paid.ProductId) is { IsConsumable: false })
            book.TryPut(paid with { State = OrderState.Owned });
        else
            book.TryRemove(paid);
    }

    private static string NameOf(string productId) => productId[(productId.LastIndexOf('.') + 1)..];

    private static string PriceOf(string productId) => Texts.Get("Store/Price", shelf[NameOf(productId)].Price.ToString(NumUtil.Culture));

    private Order? FindPaid(StoreOrder order) =>
        book.Orders.FirstOrDefault(known => known.State == OrderState.Paid && known.ToReport() == order);

    private void Conclude(Order order, PracticeOutcome outcome)
    {
        onSheet = null;
        switch (outcome)
        {
            case PracticeOutcome.Cancel:
                Fail(order, PurchaseFailureReason.UserCancelled);
                break;
            case PracticeOutcome.Decline:
                Fail(order, PurchaseFailureReason.PaymentDeclined);
                break;
            case PracticeOutcome.Buy:
                if (!TryPay(order))
                    Fail(order, PurchaseFailureReason.Unknown);
                break;
            case PracticeOutcome.PayDeliverLate:
                heldBack.Add(order.TransactionId);
                Defer(order);
                break;
            default:
                var state = outcome == PracticeOutcome.AskForApproval ? OrderState.WillBeApproved : OrderState.WillBeRefused;
                Defer(order with { State = state, AnswerTime = clock() + SecondsForApproval });
                break;
        }
    }

    private bool TryPay(Order order)
    {
        if (!book.TryPut(order with { State = OrderState.Paid }))
            return false;
        var report = Mishaps.Remove(StoreMishap.UnknownProduct) ? order.ToReport() with { ProductId = "unknown" } : order.ToReport();
        for (int times = Mishaps.Remove(StoreMishap.OrderTwice) ? 2 : 1; times > 0; times--)
            reports.Add(listener => listener.OnPurchasePending(report));
        return true;
    }

    private void Defer(Order order)
    {
        if (book.TryPut(order))
            reports.Add(listener => listener.OnPurchaseDeferred(order.ToReport()));
        else
            Fail(order, PurchaseFailureReason.Unknown);
    }

    private void Fail(Order order, PurchaseFailureReason reason)
    {
        var report = Mishaps.Remove(StoreMishap.FailureWithoutProduct) ? new StoreOrder("", null, null) : order.ToReport();
        reports.Add(listener => listener.OnPurchaseFailed(report, reason));
    }

    private void AnswerDeferredOrders()
    {
        foreach (var order in book.Orders)
        {
            if (order.State >= OrderState.Paid || order.AnswerTime > clock() || heldBack.Contains(order.TransactionId))
                continue;
            bool isWritten = order.State == OrderState.WillBeApproved ? TryPay(order) : book.TryRemove(order);
            if (!isWritten)
                heldBack.Add(order.TransactionId);
            else if (order.State == OrderState.WillBeRefused)
                Fail(order, PurchaseFailureReason.PaymentDeclined);
        }
    }

    private void ReportPurchases(IStoreListener listener)
    {
        if (!IsConnected || Mishaps.Remove(StoreMishap.FetchFails))
        {
            listener.OnPurchasesFetchFailed("The store does not answer");
            return;
        }
        foreach (var order in book.Orders.Where(order => order.State == OrderState.Paid && !heldBack.Contains(order.TransactionId)))
            listener.OnPurchasePending(order.ToReport());
        listener.OnPurchasesFetched(
            [
                .. book
                    .Orders.Append(onSheet)
                    .OfType<Order>()
                    .Where(order => order.State != OrderState.Owned)
                    .Select(order => order.ToReport()),
            ],
            [.. book.Orders.Where(order => order.State == OrderState.Owned).Select(order => order.ProductId)]
        );
    }
}

public enum StoreMishap
{
    Disconnected,
    FetchFails,
    OrderTwice,
    UnknownProduct,
    FailureWithoutProduct,
}
