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

    public IStoreData Data => m_data ??= FindData() ?? new StoreData();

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

    private IStoreData? FindData()
    {
        var stage = staticDataManager.GetData<IStageData>(content.currentStageId ?? "") as CorvaneStageData;
        return string.IsNullOrEmpty(stage?.storeId) ? null : staticDataManager.GetData<IStoreData>(stage.storeId);
    }
}
