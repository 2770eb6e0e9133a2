/*
 * Lists gallery pages that bring offers, videos, the piggy bank and the offerwall onto the screen
 * without playing up to them. Page gives its entries a common stage and preparation, and each
 * entry's delegate resolves what it needs from the scope it is handed. Start is the shared way to
 * put a special offer into its running state before showing it.
 */
using Autofac;
using Brannock.App;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>This feature's pages of the gallery.</summary>
public static class OffersPages
{
    /// <summary>
    /// "Welcome back" is built directly and so goes without the stage and the businesses that Page
    /// supplies. Its 27,000,000 milliseconds away are 7.5 hours.
    /// </summary>
    public static IReadOnlyList<GamePage> All { get; } =
    [
        Page("Offer", static services => Start(services, "offer_picnic").TryOpen()),
        Page("Offer bought", static services => services.Screen<SpecialOfferRewardScreen>().Show(Start(services, "offer_picnic"))),
        Page("Offers", ShowAllOffers),
        Page("Rainy-day boot", static services => services.Screen<PiggyBankInfoScreen>().Show()),
        Page("Practice video", static services => services.Screen<PracticeVideoScreen>().Show(
            new(static () => false, static () => { }, static () => { }), services.Screen<PracticeVideoScreen>().Play)),
        Page("Sunny Spell", static services => services.OpenTab(MenuButtonTypes.ADS)),
        Page("Bonus video",
            static services => services.Resolve<BonusVideoAdButton>().Show(services.Resolve<BonusVideoAdManager>().OpenScreen)),
        Page("Bonus video offer", static services => services.Resolve<BonusVideoAdManager>().OpenScreen()),
        new("Welcome back", Show: static services =>
            services.Resolve<OfflineProfitScreenCheck>().OfflineProfit(123_456, offlineTimestamp: 27_000_000, isToAppearAdButton: true)),
        Page("Gull", static services => Coroutiner.WaitForSeconds(services.Resolve<FloatingRewardController>().ShowFloatingReward, 1)),
        Page("Parcel", static services => services.Screen<MultiplyRewardScreen>().Show(new(
            FloatingRewardController.MULTIPLY_REWARD_SCREEN_TITLE_KEY, new(TivraExtensions.SOFT_CURRENCY_ID, 15), "", 3, null, Cost: 5))),
        Page("Second Helping", ShowSecondHelping),
        Page("Odd jobs", ShowOddJobs),
        Page("Practice wall", static services => services.Resolve<IOfferwallService>().ShowContent()),
        Page("Tracking consent", static services => services.Screen<IDFAScreen>().Show()),
    ];

    /// <summary>
    /// Prepare calls BuyBusinesses with 4, so these pages do not depend on a played save.
    /// </summary>
    private static GamePage Page(string name, Action<ILifetimeScope> show) =>
        new(name, "stage_005", show) { Prepare = static services => GalleryTown.BuyBusinesses(services, 4) };

    private static void ShowAllOffers(ILifetimeScope services)
    {
        // The controllers that Start returns are dropped here; only the started offers matter. The
        // amount added below requires that the town has a piggy bank.
        foreach (var offer in services.Resolve<OfferCollection>().All) Start(services, offer.staticDataId);
        services.Resolve<PiggyBankManager>().PiggyBank!.piggyBankSavedData.AddAmount(32);
    }

    private static void ShowSecondHelping(ILifetimeScope services)
    {
        Start(services, "offer_endless");
        services.Resolve<StoreGuide>().Open(StoreItemCategory.BEST_DEAL);
    }

    private static void ShowOddJobs(ILifetimeScope services)
    {
        // A pending amount above zero makes OfferwallStoreCategory show its section even when the
        // wall's button is not offered. The amount goes into the save, so it must be set while the
        // game scene is current.
        services.Resolve<IOfferwallManager>().SetPendingCurrency(7);
        services.Resolve<StoreGuide>().Open(StoreItemCategory.OFFERWALL);
    }

    /// <summary>
    /// Starts the offer at the timer's present timestamp and returns a new controller for it. The
    /// id must exist in the OfferCollection, since the lookup's result is used at once.
    /// </summary>
    private static SpecialOfferScreenController Start(ILifetimeScope services, string offerId)
    {
        var offer = services.Resolve<OfferCollection>().WithID(offerId)!;
        offer.StartSpecialOffer(services.Resolve<ITimerService>().timestamp, isLocalTriggered: true);
        return services.Resolve<SpecialOfferScreenController.Factory>().Create(offer);
    }
}
