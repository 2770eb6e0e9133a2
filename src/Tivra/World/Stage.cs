/*
 * Runs one stage with its generators and its goal slots, where each slot offers one goal at a time
 * from its own sequence. Initialize starts a new stage or sorts the goals of a resumed one, then
 * sets up the generators, activates a goal in each slot and announces the stage. ClaimGoal hands
 * the claim to an event, moves the slot on and reports when ascension becomes available. The saved
 * record holds an index per slot, and the order of _goals must fit it.
 */
namespace Tivra;

public class StageParameters
{
    public string instanceId { get; set; } = "";
    public IStageData stageData { get; set; } = null!;
    public IStageSavedData stageSavedData { get; set; } = null!;
    public IGeneratorEntity?[] generatorEntities { get; set; } = [];
    /// <summary>Per slot, the goals of its sequence in order.</summary>
    public IGoal?[][] goals { get; set; } = [];
    public IEventManager eventManager { get; set; } = null!;
}

public class Stage(StageParameters parameters) : EntityController(parameters.instanceId), IStage
{
    protected IGeneratorEntity?[] _generatorEntities = parameters.generatorEntities;
    /// <summary>
    /// This is the array from the parameters, not a copy, so the new order that TakeUpGoals stores
    /// is seen there too.
    /// </summary>
    protected IGoal?[][] _goals = parameters.goals;
    protected IGoal?[] _activeGoals = new IGoal?[parameters.stageData.goalDataSequences.Length];
    protected IStageData _stageData = parameters.stageData;
    protected IStageSavedData _stageSavedData = parameters.stageSavedData;
    /// <summary>
    /// Both _goals and the saved activeGoalIndices are read up to this count, so they need an entry
    /// for each slot.
    /// </summary>
    protected int _numGoalSlots = parameters.stageData.goalDataSequences.Length;
    protected IEventManager _eventManager = parameters.eventManager;

    public override string staticDataId => _stageData.id;
    public virtual IGeneratorEntity?[] generatorEntities => _generatorEntities;
    public virtual IGoal?[] activeGoals => _activeGoals;
    public virtual IStageData stageData => _stageData;
    public virtual IModifiableData modifiableData => _stageData;
    public virtual IStageSavedData stageSavedData => _stageSavedData;
    public virtual int numGoalSlots => _numGoalSlots;

    public virtual void Initialize()
    {
        // Read once, before the event for a new stage can change the record, so that wasNew below
        // still tells how the stage began.
        var isNew = !_stageSavedData.hasStarted;
        if (isNew)
        {
            var newStage = _eventManager.Get<NewStagePlayerEvent>();
            newStage.Initialize(this);
            _eventManager.Dispatch(newStage, this);
        }
        else
        {
            // Must come before the slots are activated, because activation picks the goal by its
            // position in _goals.
            TakeUpGoals();
        }
        foreach (var generator in _generatorEntities)
        {
            generator?.Initialize();
        }
        for (var slot = 0; slot < _numGoalSlots; slot++)
        {
            ActivateGoalInSlot(slot);
        }
        var initialized = _eventManager.Get<StageInitializedEvent>();
        initialized.stage = this;
        initialized.wasNew = isNew;
        _eventManager.Dispatch(initialized, this);
    }

    public override void Cleanup(IEntityCache entityCache)
    {
        foreach (var generator in _generatorEntities.OfType<IGeneratorEntity>())
        {
            entityCache.RemoveEntity(generator);
            generator.Cleanup();
        }
        foreach (var goal in _activeGoals.OfType<IGoal>())
        {
            entityCache.RemoveEntity(goal);
            goal.Cleanup(entityCache);
        }
        // Emptied so that a second call finds nothing left to clean up and the entities are no
        // longer held.
        _generatorEntities = [];
        _activeGoals = [];
        _goals = [];
        base.Cleanup(entityCache);
    }

    public virtual bool CanAscend() => _stageSavedData.GetNumberOfCompletedGoals() >= _stageData.numberOfGoalsRequired;

    public virtual void ClaimGoal(IGoal goal)
    {
        // The goal has to be on offer in a slot and claimable; a goal further along a sequence, or
        // one claimed before, is refused.
        var slot = Array.FindIndex(_activeGoals, active => active?.instanceId == goal.instanceId && goal.canClaim);
        if (slot < 0)
        {
            TivraLog.LogException(new GoalNotFoundException($"Invalid attempt to claim IGoal on Stage Id: {_stageData.id}"));
            return;
        }
        var claim = _eventManager.Get<ClaimGoalPlayerEvent>();
        claim.Initialize(this, goal);
        _eventManager.Dispatch(claim, goal);
        // Reads the slot's index from the record again, so it has to follow the claim.
        ActivateGoalInSlot(slot);
        // Tests for equality, so the event goes out on the claim that reaches the number. With 3
        // goals required the third claim sends it and the fourth does not, while CanAscend stays
        // true.
        if (_stageSavedData.GetNumberOfCompletedGoals() == _stageData.numberOfGoalsRequired)
        {
            var available = _eventManager.Get<AscensionAvailableEvent>();
            available.stage = this;
            _eventManager.Dispatch(available, this);
        }
    }

    public virtual IGeneratorEntity? GetGenerator(string id)
    {
        var generator = _generatorEntities.FirstOrDefault(candidate => candidate?.staticDataId == id);
        if (generator is null)
        {
            TivraLog.LogException(new GeneratorNotFoundException($"Generator id: {id} not found in Stage id: {_stageData.id}"));
        }
        return generator;
    }

    /// <summary>The goal now on offer in the slot whose sequence holds the id.</summary>
    public virtual IGoal? GetGoal(string id)
    {
        // Searches the whole sequence, so the goal returned can be another than the one with this
        // id, or null when the slot has run out.
        var slot = Array.FindIndex(_goals, sequence => sequence.Any(goal => goal?.staticDataId == id));
        return slot < 0 ? null : _activeGoals[slot];
    }

    public virtual IGoal? GetActiveGoal(int index)
    {
        if (index >= 0 && index < _activeGoals.Length)
        {
            return _activeGoals[index];
        }
        TivraLog.LogException(new GoalNotFoundException($"Invalid Goal Slot index {index} passed to Stage id: {_stageData.id}"));
        return null;
    }

    /// <summary>
    /// The stage's record only counts the claimed goals of each slot, and a new version may have put others among them. Which they are the
    /// goals' own records tell: a target is stored when a goal is first offered, and cleared when it is claimed.
    /// </summary>
    private void TakeUpGoals()
    {
        var claimed = _goals.SelectMany(goals => goals)
            .Where(goal => goal?.goalSavedData is { timeModified: > 0, targetProgression: 0 }).ToHashSet();
        // More than were counted are left from an earlier time in this stage
        var isKnown = claimed.Count > 0 && claimed.Count <= _stageSavedData.GetNumberOfCompletedGoals();
        for (var slot = 0; slot < _numGoalSlots; slot++)
        {
            var count = _stageSavedData.activeGoalIndices[slot];
            // The key true means claimed. If the goals' records cannot be relied on, the first
            // count positions are taken as claimed, except a goal that has a target and can still
            // be claimed.
            var goals = _goals[slot].Index().ToLookup(place => isKnown
                ? claimed.Contains(place.Item)
                : place.Index < count && place.Item?.goalSavedData is not { targetProgression: > 0, canClaim: true }, place => place.Item);
            // Exactly count places are filled, with nulls where too few claimed goals are found,
            // so that the saved index points to the first goal not yet claimed.
            var done = goals[true].Concat(Enumerable.Repeat<IGoal?>(null, count)).Take(count);
            // A goal already in progress comes first, and the sort keeps the order of the rest. If
            // A and B are claimed, C is in progress and a new N stands in front, N, A, B, C
            // becomes A, B, C, N, and index 2 offers C.
            _goals[slot] = [.. done, .. goals[false].OrderByDescending(goal => goal?.goalSavedData.targetProgression > 0)];
        }
    }

    protected virtual void ActivateGoalInSlot(int slotIndex)
    {
        _activeGoals[slotIndex]?.Deactivate();
        // An index past the end of the sequence gives null, which leaves a finished slot empty.
        _activeGoals[slotIndex] = _goals[slotIndex].ElementAtOrDefault(_stageSavedData.activeGoalIndices[slotIndex]);
        _activeGoals[slotIndex]?.Activate();
    }
}
