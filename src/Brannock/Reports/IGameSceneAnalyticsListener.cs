using Brannock.Offers;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Reports;

/// <summary>The reports that can be asked for directly. Whatever is fired on one of the town's buses is reported without that.</summary>
public interface IGameSceneAnalyticsListener
{
    void OnScreenAfterShowSignal(OnScreenAfterShowSignal shown);
    void OnScreenAfterHideSignal(OnScreenAfterHideSignal hidden);
    void OnCorvaneStageInitializedEvent(CorvaneStageInitializedEvent initialized);
    void OnOpenTimerTrunk(OpenTimerTrunkPlayerEvent opened);
    void OnUpgradeCurrencyPlayer(UpgradeCurrencyPlayerEvent upgrade);
    void OnGeneratorUnitTargetHit(IncrementGeneratorUnitPlayerEvent purchase);
    void OnCreateGoalPlayer(CreateGoalPlayerEvent created);
    void OnClaimGoalPlayer(ClaimGoalPlayerEvent claim);
    void OnTutorialStepSignal(OnTutorialStepSignal step);
    void OnProductPurchaseSuccess(OnProductPurchaseSuccessSignal purchase);
    void OnStoreItemGachaBought(OnStoreItemGachaBoughtSignal bought);
    void OnPlotPointSequenceEnded(PlotPointSequenceEndedEvent ended);
    void OnSpecialOfferStartedEvent(SpecialOfferStartedEvent started);
    void OnClaimSpecialOfferRewards(ClaimSpecialOfferRewards claim);

    /// <summary>Reports a completed milestone, counted from 0.</summary>
    void InnerOnMilestoneComplete(string contentId, int milestoneIndex);
}
