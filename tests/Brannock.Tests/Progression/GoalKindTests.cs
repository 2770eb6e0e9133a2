/*
 * Activates single goals from the static data without a panel, feeds them the events they listen
 * to and checks their progress. Both tests also send an event after the goal is full, which must
 * not count.
 */
using Brannock.Progression;
using Brannock.Tests.World;
using Tivra;

namespace Brannock.Tests.Progression;

public sealed class GoalKindTests
{
    private readonly PacingGame _game = new(deck: 1);

    [Fact]
    public void Emptied_gatherers_count_by_what_they_held()
    {
        // Progress follows the count in the event, not the number of visits: 2, then 2 + 2 = 4.
        // The last single one leaves it at 4.
        var goal = Activate("goal_005_visit_harbour");
        Empty(0, 2);
        Assert.Equal((2, false), (goal.currentProgression, goal.canClaim));
        Empty(1, 2);
        Empty(0, 1);
        Assert.Equal((4, true), (goal.currentProgression, goal.canClaim));

        void Empty(int place, int count)
        {
            var (events, collector) = (_game.Resolve<IEventManager>(), _game.content.collectorEntities[place]);
            var collection = events.Get<CollectFromCollectorPlayerEvent>();
            collection.Initialize(collector, count);
            events.Dispatch(collection, collector);
        }
    }

    [Fact]
    public void Time_away_and_skipped_time_count_until_the_walk_is_long_enough()
    {
        var goal = (GoAwayGoal)Activate("goal_004_away_30_minutes");
        Leave(minutes: 15);
        Assert.Equal("15m/30m", GoalProgress.Of(goal).Text);
        // 15 minutes away plus 600 skipped seconds make 1500 of 1800, so 300 remain. Six more
        // minutes give 31, which is kept uncut; the following 60 are ignored.
        goal.Skip(600);
        Assert.Equal(300, goal.RemainingSeconds);
        Leave(minutes: 6);
        Leave(minutes: 60);
        Assert.Equal((31 * 60, true), (goal.currentProgression, goal.canClaim));
    }

    private IGoal Activate(string id)
    {
        var goal = _game.Resolve<IStaticDataManager>().GetData<IGoalData>(id)!.Create<IGoal>(_game.dependencyContainer)!;
        goal.Activate();
        return goal;
    }

    private void Leave(int minutes)
    {
        var events = _game.Resolve<IEventManager>();
        var away = events.Get<OfflineProgressEvent>();
        // timeOffline is in milliseconds, while the goal counts seconds.
        away.timeOffline = minutes * 60_000;
        events.Dispatch(away);
    }
}
