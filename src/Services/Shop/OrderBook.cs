using Newtonsoft.Json;
using Vornhollow.Engine;

namespace Vornhollow.Services;

/// <summary>The practice store's orders that are not confirmed, and what is owned for good, in a file of their own.</summary>
sealed class OrderBook
{
    private const int LargestFile = 1 << 20;

    private readonly string path;

    public OrderBook(string path)
    {
        this.path = path;
        try
        {
            if (!File.Exists(path))
                return;
            if (new FileInfo(path).Length > LargestFile)
                throw new IOException("It is too large");
            var read = JsonConvert.DeserializeObject<Order?[]>(BusyFile.Await(() => File.ReadAllText(path))) ?? [];
            Orders = [.. read.OfType<Order>().Where(order => order is { TransactionId.Length: > 0, ProductId.Length: > 0 })];
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"[PracticeStore] {path} cannot be read, and its orders are lost: {e.Message}");
        }
    }

    public IReadOnlyList<Order> Orders { get; private set; } = [];

    public bool TryPut(Order order) => TryWrite([.. Orders.Where(other => other.TransactionId != order.TransactionId), order]);

    public bool TryRemove(Order order) => TryWrite([.. Orders.Where(other => other != order)]);

    /// <summary>Nothing has happened until it is on the disk.</summary>
    private bool TryWrite(Order[] orders)
    {
        try
        {
            using (var file = new FileStream(path + ".new", FileMode.Create))
            {
                file.Write(System.Text.Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(orders, Formatting.Indented)));
                file.Flush(flushToDisk: true);
            }
            BusyFile.Await(() => File.Move(path + ".new", path, overwrite: true));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"[PracticeStore] {path} cannot be written: {e.Message}");
            return false;
        }
        Orders = orders;
        return true;
    }
}

/// <param name="AnswerTime">When a deferred order is paid or refused.</param>
sealed record Order(string TransactionId, string ProductId, string? Reference, OrderState State, long AnswerTime = 0)
{
    public StoreOrder ToReport() => new(TransactionId, ProductId, Reference);
}

[JsonConverter(typeof(Newtonsoft.Json.Converters.StringEnumConverter))]
enum OrderState
{
    WillBeRefused,
    WillBeApproved,
    Paid,
    Owned,
}
