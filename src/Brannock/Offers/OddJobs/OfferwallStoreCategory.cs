using Brannock.Store;

namespace Brannock.Offers;

/// <summary>The market's section for the offerwall. What is earned can be collected also where the wall itself is not offered.</summary>
public sealed class OfferwallStoreCategory : StoreSection
{
    private OfferwallButton m_offerwallButton = null!;

    [Inject] private IOfferwallManager m_offerwallManager = null!;

    public override bool Refresh()
    {
        m_offerwallButton.Node.SetActive(m_offerwallButton.IsOffered);
        return m_offerwallButton.IsOffered || m_offerwallManager.GetPendingCurrency() > 0;
    }
}
