using Brannock.App;
using Brannock.Cards;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>Sells for Sunbeams the outfits that are not found yet, and the neighbours that were missed in earlier chapters.</summary>
public sealed class AscensionStoreCategory : StoreSection
{
    private const string ITEM_LAYOUT = "parts/AscensionRewardItem";
    /// <summary>Seconds for which a sold card keeps its place, so that a second click doesn't hit the next one.</summary>
    private const float SOLD_SECONDS = 0.8f;

    private Node m_itemContainer = null!;

    [Inject] private IStoreManager m_storeManager = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private Instantiator m_instantiator = null!;

    private string[] m_shownIds = [];
    private List<HashSet<string>>? m_giftsByStage;
    private double m_frozenUntil;

    /// <summary>Without the tech tree nothing else takes Sunbeams, so every store of the main game has the shelf then.</summary>
    private bool IsOpen =>
        m_storeManager.ActiveStore.Data.SellsForAscensionCurrency || m_content.IsMainGame() && !m_settings.IsTechTreeEnabled();

    public override bool Refresh()
    {
        if (Time.RealNow < m_frozenUntil) return true;
        if (!IsOpen) return false;
        string[] onSale = [.. m_currencyManager.GetAllCurrencies<IUpgradeableCurrency>(IsOnSale).Select(static c => c.staticDataId)];
        if (!onSale.SequenceEqual(m_shownIds)) Rebuild(onSale);
        return onSale.Length > 0;
    }

    private bool IsOnSale(IUpgradeableCurrency card) =>
        card is { obtained: false, currencyData: CorvaneUpgradeableCurrencyData { ascensionCurrencyValue: > 0 } data }
        && (card.IsCostume() ? card.available : IsMissed(data));

    /// <summary>The stage that unlocks the neighbour is over, and so is the first one whose goals give the card, if any does.</summary>
    private bool IsMissed(CorvaneUpgradeableCurrencyData card)
    {
        m_giftsByStage ??= [.. ((ContentData)m_content.contentData).stageIds.Select(GetGoalGifts)];
        var firstGift = m_giftsByStage.FindIndex(gifts => gifts.Contains(card.id));
        return card.GetAvailableAtStage() <= m_content.currentStageIndex && firstGift < m_content.currentStageIndex;
    }

    private HashSet<string> GetGoalGifts(string stageId)
    {
        var goalIds = m_staticDataManager.GetData<IStageData>(stageId)?.goalDataSequences.SelectMany(static s => s.goalIds) ?? [];
        var rewardIds = m_staticDataManager.GetDataForIds<IGoalData>([.. goalIds]).Select(static goal => goal.rewardId);
        return [.. m_staticDataManager.GetDataForIds<IRewardData>([.. rewardIds]).OfType<CurrencyRewardData>()
            .Select(static r => r.currencyId)];
    }

    private void Rebuild(string[] cardIds)
    {
        m_shownIds = cardIds;
        m_itemContainer.DestroyChildren();
        foreach (var id in cardIds)
        {
            var item = m_instantiator.CreateLayout<UIAscensionRewardItem>(ITEM_LAYOUT, m_itemContainer);
            item.Node.Name = id;
            item.Setup(id, OnBought);
        }
    }

    private void OnBought(UIAscensionRewardItem item)
    {
        item.BuyButton.Node.SetActive(false);
        m_audioManager.PostEvent("Play_store_purchase");
        m_frozenUntil = Time.RealNow + SOLD_SECONDS;
    }
}
