/*
 * Gives testers the store's options: special offers, the best deal, the timed trunk, store cards,
 * trades and the switches of the sandbox shop. The two id options hold a choice that is checked
 * against the loaded data at each read, and the start of an offer and the change of the best deal
 * act on that result. Services are taken from the active scene at the moment of use.
 */
using Brannock.Offers;
using Brannock.Progression;
using Brannock.Saves;
using Brannock.Store;
using Tivra;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>
    /// The setter drops spaces and capitals, so "Big Offer 1" is kept as "bigoffer1". An id that
    /// the loaded data lacks stays in the field but reads as the first id, or as "" when there are
    /// none.
    /// </summary>
    [Option(STORE, Needs = typeof(OfferCollection), Choices = nameof(SpecialOfferIds))]
    public string SpecialOfferId { get => ChosenOrFirst(field, SpecialOfferIds); set => field = ToId(value); }

    [Option(STORE, Needs = typeof(OfferCollection))]
    public void StartSpecialOffer()
    {
        if (Get<OfferCollection>().WithID(SpecialOfferId) is not { } offer)
        {
            Log.Error($"[DebugOptions.StartSpecialOffer] Special offer with id {SpecialOfferId} not found.");
            return;
        }
        // The saved data is cleared before the start, so that an offer that has already run begins
        // from its reset state.
        offer.specialOfferSavedData.Reset();
        offer.StartSpecialOffer(Get<ITimerService>().timestamp, isLocalTriggered: true);
    }

    [Option(STORE, Needs = typeof(IStaticDataManager), Choices = nameof(CharacterIds))]
    public string CharacterIDSelector
    {
        get => ChosenOrFirst(field, CharacterIds);
        // Unlike SpecialOfferId, the id is kept exactly as given, so its case has to match the
        // data.
        set => (field, m_shouldUseCustomField) = (value, false);
    }

    [Option(STORE, Needs = typeof(IStoreManager))]
    public void ChangeBestDealCharacter()
    {
        // The search also finds inactive nodes, so IsRunning has to rule out an item that is not
        // on show.
        if (FindInScene<UIStoreBestBuyItem>() is { IsRunning: true } item) item.ChangeBestDealCharacter(CharacterIDSelector);
        else Log.Warning("[DebugOptions.ChangeBestDealCharacter] The store shows no best deal now");
    }

    /// <summary>Makes the free basket ready.</summary>
    [Option(STORE, Needs = typeof(IStoreManager))]
    public void RestartTimedTrunk()
    {
        if (Get<IStoreManager>().TimedReward is not { } trunk) return;
        var scene = loop.Scenes.Current;
        Get<IPlayerAttributeService>().DeleteTimerTrunkAttribute(trunk.staticDataId, () =>
        {
            // The answer may come after the scene has changed, when the trunk belongs to a scene
            // that has gone. A trunk that can be claimed already needs nothing more. In both cases
            // the panel stays as it is.
            if (loop.Scenes.Current != scene || trunk.CanClaim()) return;
            if (Get<ITimerService>() is TimerService timers && trunk is ITimerListener timer) timers.CompleteSubscription(timer);
            HidePanel();
        }, OnRequestError);
    }

    [Option(STORE, Needs = typeof(IStoreManager))]
    public void RefreshStoreCards()
    {
        if (Content.currentStageId is not ("stage_001" or "stage_002")) Get<IStoreManager>().ActiveStore.IsToForceResetRemainingTime = true;
        HidePanel();
    }

    [Option(STORE, Needs = typeof(TradeManager))]
    public void ForceNewTrade()
    {
        Get<TradeManager>().ForceNewTrade();
        HidePanel();
    }

    [Option(STORE)]
    public bool IsShopAvailable { get => Shop.IsAvailable; set => Shop.IsAvailable = value; }

    [Option(STORE)]
    public float ShopDelay { get => Shop.Delay; set => Shop.Delay = value; }

    [Option(STORE)]
    public bool ShopLosesConfirmations { get => Shop.LosesConfirmations; set => Shop.LosesConfirmations = value; }

    private SandboxShopSwitches Shop => Get<SandboxShopSwitches>();
    /// <summary>
    /// A row reads its text even while its option is disabled, so a missing service has to give an
    /// empty list here instead of throwing, as Get would.
    /// </summary>
    private string[] SpecialOfferIds => [.. Find<OfferCollection>()?.All.Select(static offer => offer.staticDataId) ?? []];
    private string[] CharacterIds => [.. Find<IStaticDataManager>()?.GetAllData<ICharacterData>().Select(static data => data.id) ?? []];
}
