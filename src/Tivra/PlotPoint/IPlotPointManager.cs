namespace Tivra.PlotPoint;

/// <summary>Waits for the scenes of the current stage and queues them.</summary>
public interface IPlotPointManager : IService
{
    bool hasQueuedSequences { get; }
    void QueueSequence(IPlotPointSequenceData sequence);
    /// <summary>The scene was queued in this stage and has not ended yet.</summary>
    bool IsPending(string sequenceId) => false;
    /// <summary>The head of the queue. It stays there until its scene starts.</summary>
    IPlotPointSequenceData? GetNextSequence();
}
