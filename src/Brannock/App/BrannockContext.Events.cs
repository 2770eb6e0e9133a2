/*
 * Fills the event pools with a factory for each event type that this game adds to those of the
 * framework. An event that needs no services gets a static factory; the others get the context's
 * managers through their constructors. The type argument of AddEventToPool is the type an event is
 * registered under, which matters where a subclass takes the place of a framework event.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.Cards;
using Brannock.Events;
using Brannock.Offers;
using Brannock.Progression;
using Brannock.Store;
using Brannock.World;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.App;

public partial class BrannockContext
{
    protected override void BindEvents()
    {
        // The base class binds its events first; the game's registrations follow on the same
        // pools.
        base.BindEvents();
        _eventPools.AddEventToPool(static () => new CorvaneStageInitializedEvent());
        _eventPools.AddEventToPool(static () => new CorvaneNewStagePlayerEvent());
        _eventPools.AddEventToPool(static () => new CorvaneEventEndedEvent());
        _eventPools.AddEventToPool(static () => new SettingsUseMaxUpgradeChangedEvent());
        _eventPools.AddEventToPool(static () => new SavedDataSerializedEvent());
        // The type argument is the framework's event, though the factory builds the game's
        // subclass. Left to inference, the registration would be for BrannockBuyGeneratorAction
        // instead.
        _eventPools.AddEventToPool<BuyGeneratorPlayerEvent>(() => new BrannockBuyGeneratorAction(_currencyManager, _timerService));
        // Registered under its own type, because CorvaneCollectorEntity sends its collections by
        // exactly this type. The reward manager is there to draw the payout.
        _eventPools.AddEventToPool(() => new CorvaneCollectFromCollectorPlayerEvent(_currencyManager, _timerService, _rewardManager));
        // The attribute service is handed over as a function, so it is looked up in the running
        // loop's container only when the action asks for it, not while events are bound.
        _eventPools.AddEventToPool<OpenTimerTrunkPlayerEvent>(() => new BrannockOpenTimerTrunkAction(
            _rewardManager, _currencyManager, _eventManager, static () => Loop.Current.Services.Resolve<IPlayerAttributeService>()));
        _eventPools.AddPlotPointEvents();
        _eventPools.AddEventToPool(static () => new AscensionConfirmedEvent());
        _eventPools.AddEventToPool(static () => new CorvaneAscensionCompleteEvent());
        _eventPools.AddEventToPool(static () => new AscendButtonDispatchEvent());
        _eventPools.AddEventToPool(static () => new CorvaneBossFightCompleteEvent());
        _eventPools.AddEventToPool(static () => new CorvaneStageOpeningEndEvent());
        _eventPools.AddEventToPool(static () => new SpecialOfferStartedEvent());
        _eventPools.AddEventToPool(static () => new SpecialOfferEndedEvent());
        _eventPools.AddEventToPool(static () => new SpecialOfferFailedToClaimEvent());
        _eventPools.AddEventToPool(() => new ClaimSpecialOfferRewards(_rewardManager, _currencyManager, _eventManager));
        _eventPools.AddEventToPool(static () => new CharacterCostumeChangedEvent());
        _eventPools.AddEventToPool(static () => new UpgradeNotificationsChangedEvent());
        _eventPools.AddEventToPool(static () => new NewNotificationsChangedEvent());
        // These factories read the currency manager's field when they run, not when they are
        // registered.
        _eventPools.AddEventToPool(() => new UpgradeNodePlayerEvent(_currencyManager));
        _eventPools.AddEventToPool(() => new ResetNodePlayerEvent(_currencyManager));
        _eventPools.AddEventToPool(() => new ResetAllNodesEvent(_currencyManager));
    }
}
