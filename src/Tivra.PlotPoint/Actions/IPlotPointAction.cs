namespace Tivra.PlotPoint;

public enum PlotPointActionState
{
    Pending = 0,
    Processing = 1,
    Complete = 2,
}

/// <summary>One step of a frame.</summary>
public interface IPlotPointAction
{
    PlotPointActionState state { get; }
    IPlotPointActionData? data { get; }
    string name { get; }
    float progress { get; }
    void Initialize(IPlotPointController controller, IEngineEventListener? engineEventListener, IPlotPointActionData actionData);
    /// <summary>Answers once the step is done; never when it is skipped or reset.</summary>
    void Execute(Action<IPlotPointAction>? onComplete);
    void Reset();
    void Skip();
}

public interface IPlotPointActionData : IPlotPointData
{
    IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener);
}
