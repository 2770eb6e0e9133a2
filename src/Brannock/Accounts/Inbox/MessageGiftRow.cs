/*
 * Rebuilds the row from scratch on each call: first a card for each currency or plain reward, then
 * one for each basket gift. A null frame just empties the row.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Store;
using Tivra;

namespace Brannock.Accounts;

/// <summary>The gifts of one letter as cards in a row, which shrinks when they are many.</summary>
public sealed class MessageGiftRow : Component
{
    private const float CARDS_THAT_FIT = 3;

    [Inject] private MessageGifts m_gifts = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private CardView.Factory m_cardViewFactory = null!;
    [Inject] private GachaView.Factory m_gachaViewFactory = null!;

    public void PopulateGifts(MessageGiftFrame? frame)
    {
        Node.DestroyChildren();
        if (frame is null) return;

        var amounts = m_gifts.AmountsOf(frame);
        foreach (var amount in amounts)
        {
            var text = "x" + amount.currencyAmount.ToDisplayableString();
            var data = new CardViewData(m_currencyManager.GetCurrency(amount.currencyId)!, false, text, CardViewColor.FORCE_COLOR);
            m_cardViewFactory.Create(Node, CardViewType.Medium, data);
        }
        foreach (var gift in frame.GachaGift)
            m_gachaViewFactory.Create(Node, new(m_gifts.BasketResourceOf(gift), $"x{MessageGifts.CountOfBaskets(gift)}"));
        // Three cards or fewer keep full size, and five give 3 / 5 = 0.6. Without cards the float
        // division yields infinity, which Min turns into 1; with a whole-number constant it would
        // throw.
        Node.Scale = new(Math.Min(1, CARDS_THAT_FIT / (amounts.Length + frame.GachaGift.Count)));
    }
}
