using Brannock.App;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Tells when a goal is reached that needs only time: coins from automated businesses, or staying away.</summary>
public sealed class GoalCompletedNotification(CurrencyService currencyService) : BaseNofiticationScheduler
{
    private const string GOAL_COMPLETED = "goal_completed", GO_AWAY_COMPLETED = "goal_goaway_completed";

    public override string UniqueId => GOAL_COMPLETED;

    public override void ScheduleNotifications()
    {
        if (!ValidateContent()) return;
        var rate = ProductionPerSecond;
        foreach (var goal in Content.latestStage.activeGoals.OfType<IGoal>())
        {
            var (missing, id) = (goal.targetProgression * (1 - goal.normalizedProgress), goal.goalData.id);
            if (rate > 0 && IsForCoins(goal))
                Manager.ScheduleNotification(Title(GOAL_COMPLETED), Message(GOAL_COMPLETED), RoundUp(missing / rate), id);
            // For this goal the ".message" text is the headline and the ".title" text the body
            else if (goal.goalData is IBrannockGoalData { CountsTimeAway: true })
                Manager.ScheduleNotification(Message(GO_AWAY_COMPLETED), Title(GO_AWAY_COMPLETED), RoundUp(missing), id);
        }
    }

    private static int RoundUp(double seconds) => (int)MathF.Ceiling((float)seconds);

    private bool IsForCoins(IGoal goal) => goal is DynamicCollectCurrencyTypeGoal { goalData: DynamicCollectCurrencyTypeGoalData data }
        && data.currencyId == currencyService.IdleCurrency?.staticDataId;
}
