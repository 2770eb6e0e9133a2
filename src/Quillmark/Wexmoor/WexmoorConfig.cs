namespace Quillmark.Services.Wexmoor;

public sealed class WexmoorConfig
{
    public const int MAX_EVENTS_PER_BATCH = 100;

    public bool showDebugEvents { get; set; }
    /// <summary>Logs the status of each answer.</summary>
    public bool showEventResponse { get; set; }
    /// <summary>Logs the uploader's state every two seconds.</summary>
    public bool showInternalLogs { get; set; }
    /// <summary>Uploads go to the staging host.</summary>
    public bool isDevGame { get; set; }

    /// <summary>Scheme and host, such as "https://events.example".</summary>
    public string productionHost { get; set; } = "";
    public string stagingHost { get; set; } = "";
    public string appId { get; set; } = "APP ID";
    public string appSecret { get; set; } = "";
    public string clientVersion { get; set; } = "INVALID";
    public string platform { get; set; } = "android";

    /// <summary>The store's share of a price, from 0 to 1.</summary>
    public float platformRevenueCutPercent { get; set; }
    public int maxSavedCachedEvents { get; set => field = Math.Max(value, MAX_EVENTS_PER_BATCH); } = 100_000;
    public required string cachedEventsFilePath { get; set; }
    public int maxRetryTimeExponent { get; set; } = 6;
    /// <summary>Seconds for one upload.</summary>
    public int requestTimeOut { get; set; } = 30;
    /// <summary>Sees each record as it enters a batch, before it is signed.</summary>
    public Action<RecordTable>? onBeforeSendEvent { get; set; }

    public string Host => isDevGame ? stagingHost : productionHost;

    /// <summary>False when something is missing without which nothing can be uploaded.</summary>
    public bool IsComplete => !new[] { Host, appId, appSecret, clientVersion, platform }.Any(string.IsNullOrEmpty);
}
