/*
 * Measures time away in seconds. The data builds the goal and sets CountsTimeAway, which makes
 * GoalProgress show durations. The goal adds up the offline time of each OfflineProgressEvent, and
 * GoAwayReminder adds skipped time through Skip.
 */
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Progression;

/// <summary>Leave the game closed for a while. The amount is in seconds.</summary>
public class GoAwayGoalData : GoalData, IBrannockGoalData
{
    public GoAwayGoalData() { }

    public GoAwayGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public string? PicturePath => $"{AssetService.GENERAL_ICONS_PATH}/{AssetService.ICON_CLOCK_BLUE}";
    public string? ReportedParameter => null;
    public bool CountsTimeAway => true;

    public string[] GetTextValues(I18N i18N) => [(amount * TimeUtility.SECONDS_TO_MILLISECONDS).ToLongDateTime(), ""];

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) => new GoAwayGoal(this, parameters);
}

public class GoAwayGoal(GoAwayGoalData goalData, GoalParameters parameters)
    : GlobalEventGoal<GoAwayGoalData, OfflineProgressEvent>(goalData, parameters)
{
    /// <summary>
    /// Rounded up and never below 0: with 20.4 of 60 seconds done it gives 40, and past the target
    /// it gives 0.
    /// </summary>
    public double RemainingSeconds => Math.Max(0, Math.Ceiling(targetProgression - currentProgression));

    /// <summary>Time that was skipped counts like time away.</summary>
    public void Skip(double seconds)
    {
        if (!canClaim) ProgressGoal(seconds);
    }

    /// <summary>
    /// The event counts in milliseconds; the cast keeps fractions of a second that an integer
    /// division would drop.
    /// </summary>
    protected override void OnEvent(OfflineProgressEvent gameEvent) =>
        ProgressGoal(gameEvent.timeOffline / (double)TimeUtility.SECONDS_TO_MILLISECONDS);
}
