/*
 * Lays a list of prizes out as small cards under one node. Show refills the cards it already has,
 * asks the factory for one only when the list is longer than the pool, and hides the surplus.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>The cards of prizes under one parent. They are made once and used again.</summary>
internal sealed class PrizeCards(CardView.Factory factory, Node parent, float scale)
{
    private readonly List<CardView> m_cards = [];

    public static CardViewData Of(ICurrency currency, double amount, bool isReached = true) => new(
        currency, shouldShowInfo: false, $"x{amount.ToDisplayableStringFloor()}",
        isReached ? CardViewColor.FORCE_COLOR : CardViewColor.FORCE_GRAY_SCALE,
        isToShowCostumeIcon: currency is IUpgradeableCurrency card && card.IsCostume());

    public void Show(IReadOnlyList<CardViewData> prizes)
    {
        foreach (var (index, prize) in prizes.Index())
        {
            // With 2 cards in the pool and 3 prizes, indices 0 and 1 are refilled and index 2 is
            // created. Add puts it at that same index, so the scale line below can read it.
            if (index < m_cards.Count) m_cards[index].SetData(prize);
            else m_cards.Add(factory.Create(parent, CardViewType.Small, prize));
            m_cards[index].Node.Scale = new(scale);
        }
        foreach (var (index, card) in m_cards.Index()) card.Node.SetActive(index < prizes.Count);
    }
}
