using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Opens the watch-ad screen for the HUD's boost tab, which is made before the screens.</summary>
public sealed class BoostOffer(IAdvertiseManager advertiseManager, Lazy<ScreenManager> screenManager) : IBoostOffer
{
    public bool IsVideoReady => advertiseManager.IsAdReady();

    public void Show(TimedBoost boost, TimedBoost? vipBoost, Action onHidden) =>
        screenManager.Value.GetScreen<WatchAdScreen>().Show(new(boost, vipBoost), onAfterHideCallback: onHidden);
}
