/*
 * Describes the fullest town as a gallery page and gives benchmarks two things to do in it once it
 * stands. The page's hooks put the businesses into the data, buy them and raise the cards, then
 * show offers and balloons over the map. Automate and SendGullAndShowDialog extend BenchGame and
 * read the businesses from the current scene, so they need a town that has loaded. Both rely on
 * the last business staying without automation, and both throw when the town is not as expected,
 * so that no figures are taken from a lesser one.
 */
using Autofac;
using Brannock.App;
using Brannock.Engine;
using Brannock.Hud;
using Brannock.LiveEvents;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Ui;
using Brannock.World;
using Tivra;

namespace Brannock.Bench;

/// <summary>The last chapter with a business on each of the twelve places of the map, and all that can stand over it.</summary>
internal static class FullTown
{
    private const string CHAPTER = "stage_006";
    /// <summary>
    /// Used both for setting the businesses in the data and for buying them, so the two agree.
    /// </summary>
    private const int PLACES = 12;

    public static GamePage Page { get; } = new("Full town", CHAPTER, ShowOffersAndBalloons)
    {
        EditData = static data => GalleryTown.SetBusinesses(data, CHAPTER, PLACES),
        Prepare = Fill,
    };

    /// <summary>The gull is caught in the middle of its flight by the dialog that asks what automating the last business costs.</summary>
    public static IEnumerable<object?> SendGullAndShowDialog(this BenchGame game)
    {
        var gull = game.Get<FloatingRewardController>();
        gull.ShowFloatingReward();
        // An iterator, so nothing happens until it is enumerated, and each null lets one frame
        // pass: 120 for the gull to get under way, then 60 with the dialog open.
        for (var frame = 0; frame < 120; frame++) yield return null;
        var dialog = game.Get<Instantiator>().Create<AutomateGeneratorScreenController>(Businesses(game.Services)[^1]);
        game.Get<ScreenManager>().GetScreen<UIAutomateGeneratorScreen>().Show(dialog);
        for (var frame = 0; frame < 60; frame++) yield return null;
        // Checked at the end, because the gull must still be flying after all 180 frames.
        if (gull.FloatingRewardPointer is not { IsPlaying: true } || game.Get<ContentEventManager>().Balloons.Count == 0)
            throw new InvalidOperationException("The town lacks its gull or its balloon");
    }

    /// <summary>All but the last one.</summary>
    public static void Automate(this BenchGame game)
    {
        // Relies on Fill having raised the cards that automation asks for. The last business is
        // left out because the dialog asks about it.
        foreach (var business in Businesses(game.Services)[..^1])
        {
            business.Automate();
            if (!business.IsAutomated()) throw new InvalidOperationException($"{business.staticDataId} can't be automated");
        }
    }

    /// <summary>
    /// Read anew on each call from the stage that is current in that scope, in the stage's own
    /// order.
    /// </summary>
    private static IGeneratorEntity[] Businesses(ILifetimeScope services) =>
        [.. services.Resolve<IContent>().currentStage!.generatorEntities.OfType<IGeneratorEntity>()];

    private static void ShowOffersAndBalloons(ILifetimeScope services)
    {
        // Single throws if the page is missing or its name is taken twice, so a renamed page stops
        // the run instead of leaving the town emptier.
        OffersPages.All.Single(static page => page.Name == "Offers").Show!(services);
        LiveEventsPages.All.Single(static page => page.Name == "RegattaBalloon").Show!(services);
        services.Resolve<BottomNotificationsHelper>().SetNotificationBalloon(StoreItemCategory.TIMED_GACHA);
    }

    /// <summary>Buys all businesses, with cards that allow their automation.</summary>
    private static void Fill(ILifetimeScope services)
    {
        var currencies = services.Resolve<ICurrencyManager>();
        // The money has to be there before the businesses are bought.
        currencies.AddCurrencyAmount(TivraExtensions.IDLE_CURRENCY_ID, 1e30);
        GalleryTown.BuyBusinesses(services, PLACES);
        // Businesses may ask for the same card. The loop below only lifts a card to the level
        // asked, so requests for 3, 5 and 4 leave it at 5.
        foreach (var asked in Businesses(services).SelectMany(static b => b.generatorBalanceData.upgradeableCurrencyAutomationRequirements))
        {
            var card = currencies.GetCurrency<IUpgradeableCurrency>(asked.upgradeableCurrencyId)!;
            while (card.level < asked.upgradeableCurrencyLevel) card.upgradeableSavedData.Upgrade();
        }
    }
}
