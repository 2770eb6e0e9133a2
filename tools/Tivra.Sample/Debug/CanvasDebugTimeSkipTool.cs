/*
 * Asks the projection service what would be earned up to a moment so many seconds from now, and
 * adds the result to the currencies. Toggle fills the field from the stage's goals, and the click
 * reads whatever stands there.
 */
namespace Tivra.Tools.Common.Debug;

/// <summary>Grants what the automated generators would earn in so many seconds. The clock does not move.</summary>
public class CanvasDebugTimeSkipTool : CanvasDebugTool
{
    private TextInput m_inputField = null!;

    public override void Initialize(IDependencyContainer dependencyContainer, bool active)
    {
        base.Initialize(dependencyContainer, active);
        // Passing the present state leaves the visibility alone and only renews the suggestion for
        // the new stage.
        Listen<StageInitializedEvent>(_ => Toggle(Node.ActiveSelf));
    }

    /// <summary>When shown, suggests the seconds of the longest goal that is measured in production time.</summary>
    public override void Toggle(bool active)
    {
        base.Toggle(active);
        if (!active) return;
        var goals = Resolve<IEntityCache>().GetEntities<IGoal>().OfType<DynamicCollectCurrencyTypeGoal>();
        // DefaultIfEmpty supplies 0 when there are no goals, where Max alone would throw; the
        // field then keeps its text.
        var seconds = goals.Select(goal => goal.goalData.amount).DefaultIfEmpty().Max();
        if (seconds > 0) m_inputField.Text = ((long)seconds).ToString(CultureInfo.InvariantCulture);
    }

    protected override void HandleButtonClick()
    {
        var now = Resolve<ITimerService>().now;
        var isNumber = double.TryParse(m_inputField.Text, CultureInfo.CurrentCulture, out var seconds);
        // AddSeconds throws when the result leaves the range of DateTime, so both ends are checked
        // first. Infinities and NaN fail here too, whereas text that is no number leaves 0 and is
        // caught by isNumber.
        var endsInCalendar = seconds > (DateTime.MinValue - now).TotalSeconds && seconds < (DateTime.MaxValue - now).TotalSeconds;
        if (!isNumber || !endsInCalendar)
        {
            TivraLog.LogWarning("Debug: Cannot parse input seconds: 0");
            return;
        }
        var end = TimerUtil.ToTimestamp(now.AddSeconds(seconds));
        var projected = Resolve<IProjectionService>().GetProjectedEarnings(end, refreshPayout: true);
        var earnings = Array.FindAll(projected, earned => earned.currencyAmount > 0);
        foreach (var earned in earnings) Resolve<ICurrencyManager>().AddCurrencyAmount(earned.currencyId, earned.currencyAmount);
        TivraLog.Log($"Debug: Skipping {Amounts.Plain(seconds)} seconds forwards granting {Amounts.Lines(earnings, Amounts.Held)}");
    }
}
