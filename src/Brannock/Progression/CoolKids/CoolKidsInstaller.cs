using Autofac;

namespace Brannock.Progression;

/// <summary>The screen of the Good Neighbour Board. Its manager comes with the content.</summary>
public sealed class CoolKidsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<CoolKidsScreenController.Factory>().SingleInstance();
        builder.RegisterType<CoolKidsScreenRewardRankingView.Factory>().SingleInstance();
    }
}
