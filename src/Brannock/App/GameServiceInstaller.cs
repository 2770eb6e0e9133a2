/*
 * Registers the shared services and declares the signal types with Autofac while the container is
 * being built. Load constructs none of the services; Autofac creates each when it is first
 * resolved, and SingleInstance then hands the same object to every nested scope.
 */
using Autofac;
using Brannock.Accounts;
using Brannock.Analytics;
using Brannock.Cards;
using Brannock.Events;
using Brannock.Offers;
using Brannock.Store;
using Brannock.World;

namespace Brannock.App;

/// <summary>Services and signals of the town that several features share.</summary>
public sealed class GameServiceInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<GachaService>().SingleInstance();
        // AsSelf is needed beside AsImplementedInterfaces, which alone would leave the class
        // itself unresolvable. Both lead to the same instance. If two registrations offer the same
        // interface, the later one is the default, so their order can matter.
        builder.RegisterType<CurrencyService>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<PlayerAttributeService>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<ProgressReset>().SingleInstance();
        builder.RegisterType<OfflineProfitScreenController.Factory>().SingleInstance();
        builder.RegisterType<OfflineProfitScreenCheck>().AsSelf().AsImplementedInterfaces().SingleInstance();

        // Only the types are declared here; nothing in this method sends a signal or listens for
        // one.
        builder.DeclareSignal<OnMessageRequestResponseSignal>();
        builder.DeclareSignal<OnMessageReceivedResponseSignal>();
        builder.DeclareSignal<OnAnalyticsSinkSignal>();
        builder.DeclareSignal<OnAnalyticsSourceSignal>();
        builder.DeclareSignal<OnCardRefreshButtonUsedSignal>();
        builder.DeclareSignal<OnClaimRewardsEventSignal>();
        builder.DeclareSignal<OnStoreItemCardBoughtSignal>();
        builder.DeclareSignal<OnStoreItemGachaBoughtSignal>();
        builder.DeclareSignal<OnStoreItemTimeSkipBoughtSignal>();
        builder.DeclareSignal<OnStoreItemCurrencyBoughtSignal>();
        builder.DeclareSignal<SpecialOfferStartedEvent>();
        builder.DeclareSignal<OnEnterEventSignal>();
        builder.DeclareSignal<OnLeavingEventSignal>();
        builder.DeclareSignal<PiggyBankInfoSignal>();
        builder.DeclareSignal<OnIDFAResponse>();
        builder.DeclareSignal<OnApplicationPauseSignal>();
        builder.DeclareSignal<OnWexmoorAnalyticsCurrencyInSignal>();
        builder.DeclareSignal<OnWexmoorAnalyticsCurrencyOutSignal>();
    }
}
