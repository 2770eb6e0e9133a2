/*
 * Keeps a row of card widgets in step with the currencies that the shelf has on sale. Refresh
 * compares their ids with those shown and rebuilds the row only when they differ. A sale reports
 * back through OnBought, which holds off refreshing for a moment.
 */
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>The cards of the <see cref="AscensionShelf"/>.</summary>
public sealed class AscensionStoreCategory : StoreSection
{
    private const string ITEM_LAYOUT = "parts/AscensionRewardItem";
    /// <summary>Seconds for which a sold card keeps its place, so that a second click doesn't hit the next one.</summary>
    private const float SOLD_SECONDS = 0.8f;

    private Node m_itemContainer = null!;

    [Inject] private AscensionShelf m_shelf = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private Instantiator m_instantiator = null!;

    private string[] m_shownIds = [];
    private double m_frozenUntil;

    public override bool Refresh()
    {
        // True keeps the section open even if its last card was just sold. After a sale at 10.0
        // the row stands still until 10.8.
        if (Time.RealNow < m_frozenUntil) return true;
        string[] onSale = [.. m_currencyManager.GetAllCurrencies<IUpgradeableCurrency>(m_shelf.IsOnSale).Select(static c => c.staticDataId)];
        if (!onSale.SequenceEqual(m_shownIds)) Rebuild(onSale);
        return onSale.Length > 0;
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
        // Only the button goes; the card's node still fills its place, so its neighbours don't
        // move up yet.
        item.BuyButton.Node.SetActive(false);
        m_audioManager.PostEvent("Play_store_purchase");
        m_frozenUntil = Time.RealNow + SOLD_SECONDS;
    }
}
