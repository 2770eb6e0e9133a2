/*
 * Carries one report from OfflineProfitScreenCheck to OfflineProfitScreen. The check adds to the
 * data while the controller hands the screen the same object, so a refresh shows the new sums.
 */
using Brannock.Ui;

namespace Brannock.Offers;

/// <summary>It may grow while the screen waits for its turn.</summary>
/// <param name="offlineTimestamp">In milliseconds.</param>
public sealed class OfflineProfitScreenData(double quantity, long offlineTimestamp, bool isToAppearAdButton)
{
    public double Quantity { get; set; } = quantity;
    public long OfflineTimestamp { get; set; } = offlineTimestamp;
    /// <summary>
    /// Decided by whoever opens the report, and left alone when later earnings join it.
    /// </summary>
    public bool IsToAppearAdButton { get; set; } = isToAppearAdButton;
}

public sealed class OfflineProfitScreenController(OfflineProfitScreenData offlineProfitData) : IScreenController
{
    public OfflineProfitScreenData OfflineProfitData => offlineProfitData;

    public sealed class Factory : Factory<OfflineProfitScreenData, OfflineProfitScreenController>;
}
