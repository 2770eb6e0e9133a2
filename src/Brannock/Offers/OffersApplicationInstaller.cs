/*
 * Registers the video, campaign and offerwall services as single instances, with the signals they
 * use.
 */
using Autofac;

namespace Brannock.Offers;

/// <summary>The services of offers and videos that live as long as the program.</summary>
public sealed class OffersApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<AdvertiseManager>().AsImplementedInterfaces().SingleInstance();
        // AsSelf and As lead to the same instance, so settings changed on PracticeVideos also hold
        // for users of IVideoNetwork. PracticeOfferwall below works alike.
        builder.RegisterType<PracticeVideos>().AsSelf().As<IVideoNetwork>().SingleInstance();
        builder.RegisterType<LocalCampaigns>().As<ICampaignService>().SingleInstance();
        builder.RegisterType<CampaignSessions>().SingleInstance();
        builder.RegisterType<OfferwallManager>().As<IOfferwallManager>().SingleInstance();
        builder.RegisterType<OfferwallEarnings>().SingleInstance();
        builder.RegisterType<PracticeOfferwall>().AsSelf().As<IOfferwallService>().SingleInstance();
        builder.RegisterType<OddJobsLedger>().SingleInstance();

        // OfferwallManager and OfferwallEarnings fire the offerwall signals from this scope, so
        // these are declared here and not with the town's.
        builder.DeclareSignal<OnOfferwallOpenSignal>();
        builder.DeclareSignal<OfferwallDismissedSignal>();
        builder.DeclareSignal<OfferwallRewardSignal>();
        builder.DeclareSignal<RewardVideoOpenedSignal>();
        builder.DeclareSignal<RewardVideoSuccessSignal>();
        builder.DeclareSignal<RewardVideoSkipSignal>();
        builder.DeclareSignal<RewardVideoFailedSignal>();
    }
}
