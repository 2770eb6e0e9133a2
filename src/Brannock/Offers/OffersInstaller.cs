/*
 * Registers what special offers, the piggy bank, bonus videos and floating rewards need within a
 * town, and declares their signals. Most registrations are single instances; some are also exposed
 * through their interfaces, so that one object answers under several types.
 */
using Autofac;
using Brannock.App;
using Brannock.Store;
using Tivra;

namespace Brannock.Offers;

/// <summary>The services and signals of offers and videos in the town's scope.</summary>
public sealed class OffersInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<ProductChoice>().SingleInstance();
        builder.RegisterType<OfferStoreItems>().As<IStoreItemSource>().SingleInstance();
        builder.RegisterType<PiggyBankManager>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<PiggyBankFeedback>().SingleInstance();
        // The offers are loaded when the collection is first resolved, and that collection is then
        // kept for the scope.
        builder.Register(
                static c => new OfferCollection(c.Resolve<ILoaderService>().LoadAllEntitiesOfType<ISpecialOffer, ISpecialOfferData>()))
            .SingleInstance();
        builder.RegisterType<SpecialOfferScreenController.Factory>().SingleInstance();
        // The part comes from a layout, and Need fetches its component. ExternallyOwned keeps the
        // container from disposing it when the scope ends.
        builder.Register(static c => c.Resolve<IResources>().CreateLayout("parts/SpecialOffers").Need<SpecialOfferInstantiator>())
            .AsSelf().As<IGameScenePart>().SingleInstance().ExternallyOwned();

        builder.RegisterType<BonusVideoAdManager>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<BonusVideoAdButton>().SingleInstance();
        builder.RegisterType<FloatingRewardController>().AsSelf().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<FloatingRewardTables>().SingleInstance();
        builder.RegisterType<FloatingRewardSchedule>().SingleInstance();
        // Without SingleInstance, each resolve makes a new requester, and the container does not
        // dispose it.
        builder.Register(static _ => new IDFARequester()).As<IGameScenePart>().ExternallyOwned();

        builder.DeclareSignal<PiggyBankInfoSignal>();
        builder.DeclareSignal<PiggyBankEmptiedSignal>();
        builder.DeclareSignal<OnIDFAResponse>();
        builder.DeclareSignal<FloatingRewardProgressSignal>();
        builder.DeclareSignal<OnOfferwallRewardAcceptedSignal>();
    }
}
