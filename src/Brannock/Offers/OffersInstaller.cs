using Autofac;

namespace Brannock.Offers;

/// <summary>The services and signals of offers and videos in the town's scope.</summary>
public sealed class OffersInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.DeclareSignal<SpecialOfferStartedEvent>();
        builder.DeclareSignal<PiggyBankInfoSignal>();
        builder.DeclareSignal<OnIDFAResponse>();
        builder.DeclareSignal<FloatingRewardProgressSignal>();
        builder.DeclareSignal<OnOfferwallOpenSignal>();
        builder.DeclareSignal<OnOfferwallRewardAcceptedSignal>();
    }
}
