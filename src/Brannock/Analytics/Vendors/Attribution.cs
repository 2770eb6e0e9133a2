using Newtonsoft.Json.Linq;
using Quillmark.Core;

namespace Brannock.Analytics;

/// <summary>Where an install came from, as Kochava tells it.</summary>
internal sealed record Attribution(JObject Data)
{
    public const string EVENT_NAME = "kochavaAttribution";

    public bool IsAttributed => Data.TextAt("attribution") != "false";

    public string Channel
    {
        get
        {
            if (!IsAttributed) return "unattributed";
            return Data.ContainsKey("network") ? Data.TextAt("network") ?? "" : "campaign";
        }
    }

    /// <summary>Reads the text and lets one service report it. Empty data and a failing service are logged.</summary>
    public static void Report(string value, Action<Attribution> send)
    {
        if (JsonText.ParseObject(value) is not { Count: > 0 } data)
        {
            Log.Error("[KochavaAttribution] Attribution data is null or don't have elements");
            return;
        }
        try
        {
            var attribution = new Attribution(data);
            send(attribution);
            Log.Info($"[KochavaAttribution] Event: {EVENT_NAME}\nacquisitionChannel: {(attribution.IsAttributed ? "" : "un")}attributed");
        }
        catch (Exception failure)
        {
            Log.Error($"[KochavaAttribution] {failure}");
        }
    }
}
