/*
 * Answers campaign requests from a JSON file on the content host, whose top-level keys are the
 * decision points. RequestEngagement logs its parameters, which play no part in the choice, and
 * runs a coroutine that downloads the file anew and hands over the matching entry. The session id
 * is made once and lasts as long as this object.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Brannock.Offers;

/// <summary>Stands in for a campaign service: the answers are a file of the content host, by decision point.</summary>
public sealed class LocalCampaigns(Request requests, LoadingSettings loadingSettings, Loop loop) : ICampaignService
{
    private const string FILE = "campaigns.json";

    public string SessionId { get; } = Guid.NewGuid().ToString();

    public event Action? SessionConfigured;

    /// <summary>
    /// Listeners run inside this call, before it returns.
    /// </summary>
    public void RequestSessionConfiguration() => SessionConfigured?.Invoke();

    public void RequestEngagement(string decisionPoint, IReadOnlyList<(string Name, object Value)> parameters, Action<JObject> onAnswer)
    {
        Log.Info($"[LocalCampaigns] {decisionPoint} {string.Join(' ', parameters.Select(static p => $"{p.Name}={p.Value}"))}");
        loop.Routines.Run(Ask(decisionPoint, onAnswer));
    }

    private IEnumerator Ask(string decisionPoint, Action<JObject> onAnswer)
    {
        using var request = requests.Get(new Uri($"{loadingSettings.MountArgs().GetString(LoadingArguments.CDN_KEY)}/{FILE}"));
        request.Send();
        yield return request;
        // A failed parse, a missing entry and an entry that is not an object all become an empty
        // object, so the callback never gets null.
        onAnswer(Parse(request.DataAsText)?[decisionPoint] as JObject ?? []);
    }

    private static JObject? Parse(string? text)
    {
        try
        {
            // Parse also throws a JsonException for valid JSON whose root is not an object, such
            // as a list.
            return text is null ? null : JObject.Parse(text);
        }
        catch (JsonException e)
        {
            Log.Warning($"The campaigns are unreadable: {e.Message}");
            return null;
        }
    }
}
