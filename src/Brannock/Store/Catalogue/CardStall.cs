using Brannock.App;
using Brannock.Cards;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>The single cards on sale, how often each was bought, and when new ones come. Kept in the save, for each content.</summary>
public sealed class CardStall(
    IStore store, IContent content, ICurrencyManager currencyManager, ITimerService timerService, IPrefsManager prefs)
{
    private const int SLOTS = 3;
    private const string BUSINESS = TivraExtensions.TAG_RARITY_GENERATOR;

    /// <summary>From the best kind down: a slot without a card of its own kind takes one of the next.</summary>
    private static readonly string[] s_kinds =
        [TivraExtensions.TAG_RARITY_EPIC, TivraExtensions.TAG_RARITY_RARE, TivraExtensions.TAG_RARITY_COMMON, BUSINESS];

    private Stock? m_stock;

    public bool IsRefreshForced { get; set; }

    /// <summary>Milliseconds until new cards come.</summary>
    public long RemainingTime => store.Data.Cards is { } data ? Current(data).RefreshAt - timerService.timestamp : 0;

    /// <summary>Once between two refreshes a video brings new cards.</summary>
    public bool CanRefreshByVideo => store.Data.Cards is { } data && !Current(data).IsVideoUsed;

    private string Key => $"{content.contentData.id}.store_cards";

    public IUpgradeableCurrency[] GetCards() =>
        store.Data.Cards is { } data ? [.. Current(data).Slots.Select(s => FindCard(s?.CardId)).OfType<IUpgradeableCurrency>()] : [];

    public double GetPrice(IUpgradeableCurrency card)
    {
        if (store.Data.Cards is not { } data || card.rarityData is not CorvaneRarityData rarity) return 0;
        var bought = FindSlot(Current(data), card)?.Bought ?? 0;
        return Math.Ceiling((rarity.baseCost + rarity.incrementalCost * bought) * data.priceMultiplier);
    }

    public void CountPurchase(IUpgradeableCurrency card)
    {
        if (m_stock is not { } stock || FindSlot(stock, card) is not { } slot) return;
        slot.Bought++;
        Save(stock);
    }

    /// <summary>The time of the next refresh stays.</summary>
    public void RefreshByVideo()
    {
        if (store.Data.Cards is not { } data) return;
        var old = Current(data);
        Restock(data, new() { StageId = old.StageId, RefreshAt = old.RefreshAt, IsVideoUsed = true });
    }

    private Stock Current(StoreCardsData data)
    {
        var stock = m_stock ??= prefs.GetJson<Stock>(Key) ?? new();
        var interval = data.refreshSeconds * TimeUtility.SECONDS_TO_MILLISECONDS;
        var remaining = stock.RefreshAt - timerService.timestamp;
        // More than a whole interval remains when the clock was put back
        var isDue = IsRefreshForced || remaining <= 0 || remaining > interval;
        if (isDue || stock.StageId != content.currentStageId || stock.Slots.Length != SLOTS)
        {
            IsRefreshForced = false;
            Restock(data, new() { StageId = content.currentStageId, RefreshAt = timerService.timestamp + interval });
        }
        else if (FillSlots(data, stock, former: null)) Save(stock);
        return m_stock;
    }

    private void Restock(StoreCardsData data, Stock fresh)
    {
        FillSlots(data, fresh, m_stock);
        Save(fresh);
    }

    /// <summary>Gives a card to each slot whose own is missing or can't grow any more. True when one has changed.</summary>
    private bool FillSlots(StoreCardsData data, Stock stock, Stock? former)
    {
        var hasChanged = false;
        for (var i = 0; i < SLOTS; i++)
        {
            if (FindCard(stock.Slots[i]?.CardId) is not null || Draw(KindOf(i, data), stock, former) is not { } card) continue;
            stock.Slots[i] = new() { CardId = card.staticDataId };
            hasChanged = true;
        }
        return hasChanged;
    }

    private static string KindOf(int slot, StoreCardsData data) =>
        slot == 0 || data.generatorsOnly ? BUSINESS
        : slot == 1 ? TivraExtensions.TAG_RARITY_COMMON
        : RandomSeed.dice.NextDouble() < data.epicChance ? TivraExtensions.TAG_RARITY_EPIC
        : TivraExtensions.TAG_RARITY_RARE;

    /// <summary>A card that was on sale before comes again only when its kind has no other.</summary>
    private IUpgradeableCurrency? Draw(string kind, Stock stock, Stock? former)
    {
        var dice = RandomSeed.dice;
        return s_kinds.SkipWhile(k => k != kind)
            .Select(k => currencyManager.GetAllCurrencies<IUpgradeableCurrency>(
                c => IsOfKind(c, k) && CanGrow(c) && FindSlot(stock, c) is null))
            .FirstOrDefault(static cards => cards.Length > 0)
            ?.MinBy(c => (former is not null && FindSlot(former, c) is not null, dice.Next()));
    }

    private bool IsOfKind(IUpgradeableCurrency card, string kind) => kind == BUSINESS
        ? content.currentStage?.FindEntityByUpgradeableCurrency(card) is not null
        : card.currencyData.rarityId == kind && card.IsCharacter() && !card.IsCostume();

    private IUpgradeableCurrency? FindCard(string? id) =>
        currencyManager.GetAllCurrencies<IUpgradeableCurrency>(c => c.staticDataId == id && CanGrow(c)).FirstOrDefault();

    private static bool CanGrow(IUpgradeableCurrency card) => card is { obtained: true, isMaxLevel: false };

    private static Slot? FindSlot(Stock stock, IUpgradeableCurrency card) => Array.Find(stock.Slots, s => s?.CardId == card.staticDataId);

    private void Save(Stock stock) => prefs.SetJson(Key, m_stock = stock);

    private sealed class Stock
    {
        public string? StageId { get; init; }
        public long RefreshAt { get; init; }
        public bool IsVideoUsed { get; init; }
        public Slot?[] Slots { get; init; } = new Slot?[SLOTS];
    }

    private sealed class Slot
    {
        public string? CardId { get; init; }
        public int Bought { get; set; }
    }
}
