/*
 * Puts reward amounts on card slots for the offer panel and the reward screen. Both call HideAll
 * before Fill, because Fill only switches on the slots it uses.
 */
using Brannock.App;
using Brannock.Cards;
using Tivra;

namespace Brannock.Offers;

internal static class OfferCards
{
    /// <summary>Shows the rewards on the slots, one each and in order; further rewards are left out.</summary>
    public static void Fill(CardView[] slots, CurrencyAmount[] rewards, ICurrencyManager currencyManager)
    {
        // An empty list is logged and nothing more: the loop has no pairs, so no card is switched
        // on.
        if (rewards.Length == 0) Log.Error("[SpecialOfferPanel.SetScreenData] The Special offer needs to have at least one reward!");
        foreach (var (slot, reward) in slots.Zip(rewards))
        {
            var amount = $"x{reward.currencyAmount.ToDisplayableStringCeil()}";
            slot.SetData(new(currencyManager.GetCurrency(reward.currencyId)!, false, amount, CardViewColor.FORCE_COLOR));
            slot.Node.SetActive(true);
        }
    }

    public static void HideAll(Node cards)
    {
        foreach (var card in cards.GetAllInChildren<CardView>(withInactive: true)) card.Node.SetActive(false);
    }
}
