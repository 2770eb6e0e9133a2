/*
 * Registers what the goal panel needs, each as a single instance. GoalItem and
 * GoalInfoScreenController come from their registered factories.
 */
using Autofac;
using Brannock.App;

namespace Brannock.Progression;

/// <summary>The goals of the chapter, under the strip at the top.</summary>
public sealed class GoalInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.RegisterType<GoalItem.Factory>().SingleInstance();
        builder.RegisterType<GoalInfoScreenController.Factory>().SingleInstance();
        builder.RegisterType<GoalItemInfo>().As<IGoalItemInfo>().SingleInstance();
        builder.RegisterType<GoAwayReminder>().AsImplementedInterfaces().SingleInstance();
        builder.RegisterType<FinalStage>().SingleInstance();
        // Built from its layout when first resolved. ExternallyOwned keeps Autofac from disposing
        // the panel along with the container.
        builder.Register(static c => c.Resolve<IResources>().CreateLayout("parts/GoalPanel").Need<UIGoalPanel>())
            .AsSelf().As<IGameScenePart>().SingleInstance().ExternallyOwned();
    }
}
