namespace Tivra.PlotPoint;

/// <summary>A record of the story. The registry keeps each under one of the interfaces that derive from this one.</summary>
public interface IPlotPointData : IStaticData;

/// <summary>A scene: frames in playing order.</summary>
public interface IPlotPointSequenceData : IPlotPointData
{
    string[] frameIds { get; }
}

/// <summary>The scenes of one stage, each with the condition that releases it.</summary>
public interface IPlotPointSequenceCollectionData : IPlotPointData
{
    string associatedStageId { get; }
    /// <summary>Present while the collection is armed.</summary>
    IPlotPointSequenceCollectionSavedData? savedData { get; set; }
    IPlotPointActivatorData[] activators { get; }
    bool Contains(IPlotPointSequenceData sequenceData);
    bool Contains(string sequenceId);
    void StartActivators(IPlotPointManager plotPointManager, IPlotPointDataProvider dataProvider, IEventManager eventManager, IStage stage);
    void Cleanup();
}

public interface IPlotPointSequenceCollectionSavedData : ISavedData
{
    string savedId { get; }
    string[] completedSequenceIds { get; }
    void AddCompletedSequence(string sequenceId);
}

public interface IPlotPointActivationConditionData : IPlotPointData
{
    IPlotPointActivationCondition CreateCondition();
}
