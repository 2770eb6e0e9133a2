using System.Globalization;
using Brannock.Files;
using Newtonsoft.Json;

namespace Brannock.Store;

/// <summary>The sandbox shop's book of orders and subscriptions. It lies beside the save, so it outlasts a reset.</summary>
public sealed class ShopLedger(Device device, TimeProvider clock)
{
    public const string FILE_NAME = "shop_ledger.json";

    private LedgerEntries? m_entries;

    /// <summary>Null while the file can neither be read nor set aside.</summary>
    public LedgerEntries? Entries => m_entries ??= Read();

    private string FilePath => Path.Combine(device.Folder, FILE_NAME);

    /// <summary>The change is on the disk when this returns true; otherwise nothing has changed.</summary>
    public bool TryChange(Func<LedgerEntries, LedgerEntries> change)
    {
        if (Entries is not { } entries) return false;
        var changed = change(entries);
        try
        {
            SafeFile.Write(FilePath, JsonConvert.SerializeObject(changed, Formatting.Indented));
            m_entries = changed;
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error("The shop's ledger can't be written", e);
            return false;
        }
    }

    private LedgerEntries? Read()
    {
        try
        {
            if (!File.Exists(FilePath)) return new([], []);
            if (Parse(File.ReadAllText(FilePath)) is { } entries) return entries;
            var aside = $"{FilePath}.damaged-{clock.GetUtcNow().ToString("yyyyMMdd-HHmmssfff", CultureInfo.InvariantCulture)}";
            File.Move(FilePath, aside);
            Log.Warning($"The shop's ledger was damaged and is set aside as {aside}");
            return new([], []);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The shop's ledger can't be read: {e.Message}");
            return null;
        }
    }

    private static LedgerEntries? Parse(string text)
    {
        try
        {
            var entries = JsonConvert.DeserializeObject<LedgerEntries>(text);
            var isWhole = entries is { Receipts: not null, Subscriptions: not null }
                && entries.Receipts.All(static r => r is { OrderId: not null, ProductId: not null })
                && entries.Subscriptions.All(static s => s is { ProductId: not null, Period: > 0 });
            return isWhole ? entries : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

public sealed record LedgerEntries(IReadOnlyList<ShopReceipt> Receipts, IReadOnlyList<LedgerSubscription> Subscriptions);

/// <summary>Times and the period are milliseconds of the game's clock.</summary>
public sealed record LedgerSubscription(string ProductId, long Start, long Period, long? CancelledAt = null);
