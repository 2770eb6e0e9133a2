/*
 * Draws the piggy bank's item in the market for the current level, and returns false from Refresh
 * when there is nothing to show.
 */
using Brannock.Store;

namespace Brannock.Offers;

/// <summary>The market's section for the present level of the piggy bank.</summary>
public sealed class PiggyBankStoreCategory : StoreSection
{
    private UIStorePiggyBankItem m_piggyBankItem = null!;

    [Inject] private IStoreManager m_storeManager = null!;
    [Inject] private PiggyBankManager m_boot = null!;

    public override bool IsDrawn => true;

    public override bool Refresh()
    {
        if (m_boot is not { IsAvailable: true, CurrentLevel: { } level }) return false;
        // An empty bank stays on show while goals are left to fill it; it goes only when it is
        // empty for good.
        if (m_boot is { CurrentAmount: <= 0, CanGetMore: false }) return false;
        m_piggyBankItem.Setup(m_storeManager.GetProduct(OfferStoreItems.IdOf(level))!);
        return true;
    }
}
