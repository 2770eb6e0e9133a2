/*
 * Counts how often gatherers are emptied, either of any kind or of one. Both data classes resolve
 * IContent and hand it to the goal they build. On activation the shared base CollectorGoal watches
 * the eligible collectors of the content, and each collect event then adds its count. The two
 * goals differ only in IsEligible.
 */
using System.Globalization;
using Brannock.App;
using Tivra;

namespace Brannock.Progression;

/// <summary>Empty any gatherer a number of times.</summary>
public class CollectFromAnyCollectorTypeGoalData : GoalData, IBrannockGoalData
{
    public CollectFromAnyCollectorTypeGoalData() { }

    public CollectFromAnyCollectorTypeGoalData(string id, string rewardId, int targetAmount) : base(id, rewardId, targetAmount) { }

    public string? PicturePath => null;
    public string? ReportedParameter => null;
    public bool CountsTimeAway => false;

    public string[] GetTextValues(I18N i18N) => [amount.ToString(CultureInfo.CurrentCulture), ""];

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectFromAnyCollectorTypeGoal(this, parameters, container.Resolve<IContent>());
}

public class CollectFromAnyCollectorTypeGoal(CollectFromAnyCollectorTypeGoalData goalData, GoalParameters parameters, IContent content)
    : CollectorGoal<CollectFromAnyCollectorTypeGoalData>(goalData, parameters, content)
{
    protected override bool IsEligible(ICollectorEntity collector) => true;
}

/// <summary>Empty the gatherers of one kind a number of times.</summary>
public class CollectFromCollectorTypeGoalData : GoalData, IBrannockGoalData
{
    [Names<ICollectorData>] protected string _collectorId = "";

    public CollectFromCollectorTypeGoalData() { }

    public CollectFromCollectorTypeGoalData(string id, string rewardId, int targetAmount, string collectorId)
        : base(id, rewardId, targetAmount) => _collectorId = collectorId;

    public virtual string collectorId => _collectorId;

    public string? PicturePath => null;
    public string? ReportedParameter => null;
    public bool CountsTimeAway => false;

    /// <summary>
    /// The second value is the collector's translated name, found by its id, so each collector used
    /// in such a goal needs a text under that key.
    /// </summary>
    public string[] GetTextValues(I18N i18N) =>
        [amount.ToString(CultureInfo.CurrentCulture), i18N.Get($"currency.collector.{collectorId}.name")];

    protected override IGoal CreateGoal(GoalParameters parameters, IDependencyContainer container) =>
        new CollectFromCollectorTypeGoal(this, parameters, container.Resolve<IContent>());
}

public class CollectFromCollectorTypeGoal(CollectFromCollectorTypeGoalData goalData, GoalParameters parameters, IContent content)
    : CollectorGoal<CollectFromCollectorTypeGoalData>(goalData, parameters, content)
{
    protected override bool IsEligible(ICollectorEntity collector) => collector.collectorData.id == _goalData.collectorId;
}

/// <summary>
/// Listens to chosen collectors, unlike GlobalEventGoal, which hears any sender. A subclass narrows
/// the choice through IsEligible.
/// </summary>
public abstract class CollectorGoal<TGoalData>(TGoalData goalData, GoalParameters parameters, IContent content)
    : EventGoal<TGoalData, CollectFromCollectorPlayerEvent>(goalData, parameters)
    where TGoalData : class, IGoalData
{
    protected abstract bool IsEligible(ICollectorEntity collector);

    public override void Activate()
    {
        base.Activate();
        // Eligibility is tested once per activation, so this loop doesn't pick up a collector that
        // joins the content later.
        foreach (var collector in content.collectorEntities.Where(IsEligible)) Watch(collector);
        // Finding no collector is logged, not thrown: the activation still completes, and a wrong
        // collector id shows up in the log instead of stopping the chapter.
        if (_targets.Count == 0)
            TivraLog.LogError($"Goal: {staticDataId} - Not enough eligible collectors in the content. Have: 0 Need at least: 1");
    }

    /// <summary>
    /// Adds the event's own count, so a single event with a count of 3 moves the goal by 3.
    /// </summary>
    protected override void OnEvent(CollectFromCollectorPlayerEvent gameEvent) => ProgressGoal(gameEvent.count);
}
