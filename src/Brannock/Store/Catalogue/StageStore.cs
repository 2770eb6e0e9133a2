using Brannock.App;
using Tivra;

namespace Brannock.Store;

/// <summary>The store that the stage names, with the items of its catalogue and of all other sources.</summary>
public sealed class StageStore(
    IContent content, IStaticDataManager staticDataManager, ILoaderService loaderService, Lazy<StoreCatalogue> catalogue,
    Lazy<CardStall> cardStall, Lazy<IEnumerable<IStoreItemSource>> sources) : IStore
{
    private IStoreData? m_data;
    private StoreItem[]? m_fixedItems;

    public IStoreData Data => m_data ??= staticDataManager.FindStore(content.currentStageId ?? "") ?? new StoreData();

    public IEnumerable<StoreItem> Items => FixedItems.Concat(CardItems());

    public IEnumerable<StoreItem> FixedItems =>
        m_fixedItems ??= [.. catalogue.Value.CreateItems(), .. sources.Value.SelectMany(static s => s.CreateItems())];

    public ITimedReward? TimedReward => staticDataManager.HasData<ITimedRewardData>(Data.TimedRewardId)
        ? loaderService.LoadEntity<ITimedReward, ITimedRewardData>(Data.TimedRewardId)
        : null;

    public bool IsToForceResetRemainingTime
    {
        set => cardStall.Value.IsRefreshForced = value;
    }

    /// <summary>An iterator, so that the cards are only drawn for somebody who looks that far.</summary>
    private IEnumerable<StoreItem> CardItems()
    {
        foreach (var card in cardStall.Value.GetCards()) yield return catalogue.Value.CardItem(card);
    }
}

public static class StageStores
{
    /// <summary>The store that the stage names.</summary>
    public static IStoreData? FindStore(this IStaticDataManager staticDataManager, string stageId)
    {
        var storeId = (staticDataManager.GetData<IStageData>(stageId) as CorvaneStageData)?.storeId;
        return string.IsNullOrEmpty(storeId) ? null : staticDataManager.GetData<IStoreData>(storeId);
    }
}
