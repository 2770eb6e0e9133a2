/*
 * Shows one collector as a row: the base class drives the refreshes, and these overrides supply
 * the button captions, the buy requirements while it waits to be bought, and the payout caption.
 */
namespace Tivra.Tools.Common;

/// <summary>The row of a collector.</summary>
public class CanvasCollectorView : CanvasBaseCollectorView
{
    public ICollectorEntity collectorEntity => (ICollectorEntity)_baseCollectorEntity;

    protected override void UpdateButtons() => UpdateBuyAndCollectButtons("Collector");

    protected override void UpdateRequirements() =>
        CreateRequirementViews(state == GeneratorStateType.WaitToBuy ? balance.upgradeableCurrencyBuyRequirements : null);

    protected override void UpdateSliderText(string payoutString) => m_progressSlider.SetCaption(payoutString);
}
