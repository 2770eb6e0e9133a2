/*
 * Declares the signals that live events send when an event is entered, left, ended or claimed, and
 * when a leaderboard is joined, finished or clicked; Load registers nothing else.
 */
using Autofac;

namespace Brannock.Events;

/// <summary>The services and signals of live events in the town's scope.</summary>
public sealed class EventsInstaller : Module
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
    }
}
