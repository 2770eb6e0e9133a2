/*
 * Registers the signals and single-instance services that live events use in the town's container.
 * Several classes are registered under IGameScenePart as well as under their own type, so a caller
 * that collects scene parts gets the same instance as one that asks for the class. The balloons
 * and the milestone panel are components taken from layouts, not objects that the container
 * constructs.
 */
using Autofac;
using Brannock.App;
using Brannock.Story;

namespace Brannock.LiveEvents;

/// <summary>The services and signals of live events in the town's scope.</summary>
public sealed class LiveEventsInstaller : Module
{
    protected override void Load(ContainerBuilder builder)
    {
        builder.DeclareSignal<OnClaimRewardsEventSignal>();
        builder.DeclareSignal<OnEndEventSignal>();
        builder.DeclareSignal<OnEnterEventSignal>();
        builder.DeclareSignal<OnLeavingEventSignal>();
        builder.DeclareSignal<OnLeaderboardJoinedSignal>();
        builder.DeclareSignal<OnLeaderboardFinishedSignal>();
        builder.DeclareSignal<OnLeaderboardButtonClickSignal>();

        // The path is asked for at the first resolve, so the events service must be reachable from
        // this scope by then.
        builder.Register(static c => PlotPointApprovedActors.Read(c.Resolve<ICorvanePlayerEventsService>().PlotPointsPath)).SingleInstance();
        builder.RegisterType<CalendarPoller>().SingleInstance();
        builder.RegisterType<EventContentLoader>().SingleInstance();
        builder.RegisterType<EventTravel>().SingleInstance();
        builder.RegisterType<EventScreenOpener>().SingleInstance();
        builder.RegisterType<EventRewardScreenController.Factory>().SingleInstance();
        builder.RegisterType<FinishedEditions>().AsSelf().As<IGameScenePart>().SingleInstance();
        builder.RegisterType<SyncedScore>().SingleInstance();
        builder.RegisterType<LeaderboardManager>().AsSelf().As<IGameScenePart>().SingleInstance();
        builder.RegisterType<ContentEventListener>().AsImplementedInterfaces().SingleInstance();
        // The layout is created at the first resolve. ExternallyOwned keeps the container from
        // disposing the component when the scope ends.
        builder.Register(static c => c.Resolve<IResources>().CreateLayout("parts/events/Balloons").Need<ContentEventManager>())
            .AsSelf().As<IGameScenePart>().SingleInstance().ExternallyOwned();
        builder.Register(static c => c.Resolve<IResources>().CreateLayout("parts/events/MilestonePanel").Need<UIEventMilestonePanel>())
            .AsSelf().As<IGameScenePart>().SingleInstance().ExternallyOwned();
    }
}
