using Autofac;

namespace Brannock.Progression;

/// <summary>Goals, the way to the next stage, and what lasts from stage to stage.</summary>
public sealed class ProgressionInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterModule<GoalInstaller>();
        builder.RegisterModule<BossFightManagerInstaller>();
        builder.RegisterModule<TechTreeInstaller>();
        builder.RegisterModule<CoolKidsInstaller>();
        builder.RegisterModule<TradeInstaller>();
        builder.RegisterModule<MementoInstaller>();
    }
}
