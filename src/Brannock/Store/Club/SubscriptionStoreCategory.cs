using Brannock.App;
using Tivra;

namespace Brannock.Store;

/// <summary>The club's shelf: shown from the stage in which its collector stands in the town, and to members always.</summary>
public sealed class SubscriptionStoreCategory : StoreShelf
{
    [Inject] private PurchaseService m_purchaseService = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private IContent m_content = null!;

    public override bool Refresh() =>
        m_settings.GetSubscriptionMinStage() is { } first
        && (m_content.currentStageIndex + 1 >= first || m_purchaseService.HasSubscriptionSubscribed(out _))
        && base.Refresh();
}
