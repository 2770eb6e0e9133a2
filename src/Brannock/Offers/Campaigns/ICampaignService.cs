using Newtonsoft.Json.Linq;

namespace Brannock.Offers;

/// <summary>Answers the question what to offer this player now.</summary>
public interface ICampaignService
{
    string SessionId { get; }

    event Action? SessionConfigured;

    void RequestSessionConfiguration();
    /// <param name="onAnswer">Gets an empty map when there is no campaign, or no answer.</param>
    void RequestEngagement(string decisionPoint, IReadOnlyList<(string Name, object Value)> parameters, Action<JObject> onAnswer);
}

/// <summary>The sessions in which the main game and the events have last asked on being entered. It outlives the towns.</summary>
public sealed class CampaignSessions
{
    private readonly Dictionary<bool, string> m_askedIn = [];

    /// <summary>Notes the session; false when that kind of content has asked in it already.</summary>
    public bool TryNote(bool isMainGame, string sessionId)
    {
        if (m_askedIn.GetValueOrDefault(isMainGame) == sessionId) return false;
        m_askedIn[isMainGame] = sessionId;
        return true;
    }
}
