using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

public class PPManager(IDependencyContainer container) : PlotPointManager(container)
{
    /// <summary>For a scene that can't be played: the next one gets its turn.</summary>
    public void Drop(IPlotPointSequenceData sequence) => _queuedSequences.Remove(sequence);
}
