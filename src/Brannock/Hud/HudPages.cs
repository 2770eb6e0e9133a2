using Autofac;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Store;
using Tivra;

namespace Brannock.Hud;

/// <summary>This feature's pages of the gallery.</summary>
public static class HudPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        new("Busy town", "stage_006", static services => services.Resolve<BottomNotificationsHelper>()
            .SetNotificationBalloon(StoreItemCategory.TIMED_GACHA)) { Prepare = PrepareBusyTown },
    ];

    /// <summary>One business beyond its last target, others that can be bought above the window, and a collector at work.</summary>
    private static void PrepareBusyTown(ILifetimeScope services)
    {
        var (content, currencies) = (services.Resolve<IContent>(), services.Resolve<CurrencyService>());
        GalleryTown.BuyBusinesses(services, 1);
        currencies.IdleCurrency!.Add(1e45);
        currencies.SoftCurrency!.Add(100);
        var first = content.latestStage.generatorEntities[0]!;
        first.IncrementGeneratorUnit(first.generatorUnitTargetSequence.generatorUnitTargets[^1].generatorUnitAmount);
        content.collectorEntities[0].Buy();
    }
}
