using Tivra;

namespace Brannock.Analytics;

public interface IGameSceneAnalyticsListener
{
    /// <summary>Reports a completed milestone, counted from 0.</summary>
    void InnerOnMilestoneComplete(string contentId, int milestoneIndex);
}
