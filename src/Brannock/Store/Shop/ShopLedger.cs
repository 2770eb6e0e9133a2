using Brannock.App;

namespace Brannock.Store;

/// <summary>The sandbox shop's book of orders and subscriptions. It lies beside the save, so it outlasts a reset.</summary>
public sealed class ShopLedger(KeptFiles files)
{
    public const string FILE_NAME = "shop_ledger.json";

    private readonly KeptFile<LedgerEntries> m_file = new(files, FILE_NAME, new([], []), static entries =>
        entries is { Receipts: not null, Subscriptions: not null }
            && entries.Receipts.All(static r => r is
            { OrderId: not null, ProductId: not null, Order: null or { ItemId: not null, ContentId: not null, Amounts: not null } })
            && entries.Subscriptions.All(static s => s is { ProductId: not null, Period: > 0 }));

    /// <summary>Null while the file can't be read.</summary>
    public LedgerEntries? Entries => m_file.Value;

    /// <param name="onStored">True when the change is on the disk; otherwise nothing has changed.</param>
    public void Change(Func<LedgerEntries, LedgerEntries> change, Action<bool>? onStored = null) => m_file.Change(change, onStored);
}

public sealed record LedgerEntries(IReadOnlyList<ShopReceipt> Receipts, IReadOnlyList<LedgerSubscription> Subscriptions);

/// <summary>Times and the period are milliseconds of the game's clock.</summary>
public sealed record LedgerSubscription(string ProductId, long Start, long Period, long? CancelledAt = null);
