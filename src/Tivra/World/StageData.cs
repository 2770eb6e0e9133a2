/*
 * Describes a stage as authored data and turns that description into a running Stage. Create
 * gathers what the stage needs through CreateParameters: the container supplies the services, the
 * loader makes entities from the ids held here, and the saved-data manager supplies the progress.
 * CreateSavedData takes its slot count from the goal sequences, so definition and record agree on
 * the number of slots.
 */
namespace Tivra;

public class StageData(
    string id, double startCurrencyAmount, string startCurrencyId, string[] generatorEntityIds,
    GoalDataSequence[] goalDataSequences, int numberOfGoalsRequired, string ascensionRewardId)
    : StaticData(id), IStageData
{
    protected double _startCurrencyAmount = startCurrencyAmount;
    [Names<ICurrencyData>] protected string _startCurrencyId = startCurrencyId;
    [FormerKey("_generatorIds"), Owns<IGeneratorEntityData>] protected string[] _generatorEntityIds = generatorEntityIds;
    [Needed] protected GoalDataSequence[] _goalDataSequences = goalDataSequences;
    [Above(0)] protected int _numberOfGoalsRequired = numberOfGoalsRequired;
    [Owns<AscensionRewardData>, Optional] protected string _ascensionRewardId = ascensionRewardId;

    public override bool isContentSpecific => true;
    public virtual string modifiableId => _id;
    public virtual double startCurrencyAmount => _startCurrencyAmount;
    public virtual string startCurrencyId => _startCurrencyId;
    public virtual string[] generatorEntityIds => _generatorEntityIds;
    public virtual GoalDataSequence[] goalDataSequences => _goalDataSequences;
    public virtual int numberOfGoalsRequired => _numberOfGoalsRequired;
    public virtual string ascensionRewardId => _ascensionRewardId;

    public virtual ISavedData CreateSavedData(string savedId, IDependencyContainer container) =>
        new StageSavedData(savedId, container, goalDataSequences.Length);

    /// <summary>
    /// The stage is built, with its entities loaded, before the cast; a T that Stage is not gives
    /// null.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class => new Stage(CreateParameters(container)) as T;

    protected virtual StageParameters CreateParameters(IDependencyContainer container)
    {
        var loader = container.Resolve<ILoaderService>();
        IGeneratorEntity?[] generators = [.. generatorEntityIds.Select(loader.LoadEntity<IGeneratorEntity, IGeneratorEntityData>)];
        // The outer index is the goal slot and the inner one the step within its sequence, both in
        // authored order: goals[1][0] is the first goal of the second slot.
        IGoal?[][] goals = [.. goalDataSequences.Select(slot => slot.goalIds.Select(loader.LoadEntity<IGoal, IGoalData>).ToArray())];
        // The id names both the instance and its saved record, so a changed id looks up another
        // record.
        return new StageParameters
        {
            instanceId = id,
            stageData = this,
            stageSavedData = container.Resolve<ISavedDataManager>().GetSavedData<IStageSavedData, IStageData>(id, this)!,
            generatorEntities = generators,
            goals = goals,
            eventManager = container.Resolve<IEventManager>(),
        };
    }
}
