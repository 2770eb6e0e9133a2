using Autofac;

namespace Brannock.Offers;

/// <summary>The services of offers and videos that live as long as the program.</summary>
public sealed class OffersApplicationInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<AdvertiseManager>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<PracticeVideos>().AsSelf().As<IVideoNetwork>().SingleInstance();
        builder.RegisterType<LocalCampaigns>().As<ICampaignService>().SingleInstance();
        builder.RegisterType<CampaignSessions>().SingleInstance();

        builder.DeclareSignal<RewardVideoOpenedSignal>();
        builder.DeclareSignal<RewardVideoSuccessSignal>();
        builder.DeclareSignal<RewardVideoSkipSignal>();
        builder.DeclareSignal<RewardVideoFailedSignal>();
    }
}
