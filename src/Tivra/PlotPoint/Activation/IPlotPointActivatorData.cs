namespace Tivra.PlotPoint;

/// <summary>Binds a scene to the condition that releases it.</summary>
public interface IPlotPointActivatorData
{
    string plotPointActivationConditionId { get; }
    string plotPointSequenceId { get; }
    void Start(IPlotPointManager plotPointManager, IPlotPointDataProvider dataProvider, IEventManager eventManager, IStage stage);
    void Cleanup();
}

public delegate void OnActivationConditionMet();

/// <summary>Listens to the game until its moment has come. It is used once.</summary>
public interface IPlotPointActivationCondition
{
    event OnActivationConditionMet? onConditionMet;
    void Start(IEventManager eventManager, IStage stage);
    void Cleanup();
}
