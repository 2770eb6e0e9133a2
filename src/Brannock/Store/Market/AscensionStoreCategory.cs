using Brannock.Cards;
using Brannock.Progression;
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
    [Inject] private IContent m_content = null!;
    [Inject] private Instantiator m_instantiator = null!;

    private string[] m_shownIds = [];
    private double m_frozenUntil;

    public override bool Refresh()
    {
        if (Time.RealNow < m_frozenUntil) return true;
        if (!m_storeManager.ActiveStore.Data.SellsForAscensionCurrency) return false;
        string[] onSale = [.. m_currencyManager.GetAllCurrencies<IUpgradeableCurrency>(IsOnSale).Select(static c => c.staticDataId)];
        if (!onSale.SequenceEqual(m_shownIds)) Rebuild(onSale);
        return onSale.Length > 0;
    }

    /// <summary>A neighbour counts as missed once no goal of this chapter or a later one gives the card.</summary>
    private bool IsOnSale(IUpgradeableCurrency card) =>
        card is { obtained: false, currencyData: CorvaneUpgradeableCurrencyData { ascensionCurrencyValue: > 0 } data }
        && (card.IsCostume() ? card.available : data.GetAvailableAtStage() <= m_content.currentStageIndex);

    private void Rebuild(string[] cardIds)
    {
        m_shownIds = cardIds;
        foreach (var old in m_itemContainer.Children) old.SetActive(false);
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
        m_frozenUntil = Time.RealNow + SOLD_SECONDS;
    }
}
