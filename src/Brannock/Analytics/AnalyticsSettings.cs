using Quillmark.Services.Wexmoor;

namespace Brannock.Analytics;

public sealed record AnalyticsSettings
{
    public KochavaConfigurationData KochavaConfiguration { get; init; } = new();
    /// <summary>Handed to the service as it stands.</summary>
    public Dictionary<string, string> DeltaDNAConfiguration { get; init; } = [];
    public WexmoorConfigurationData WexmoorConfiguration { get; init; } = new();
    /// <summary>What the connection tester asks, and only while the uploader is active.</summary>
    public string[] ConnectionTestAddresses { get; init; } = [];
}

public sealed record KochavaConfigurationData
{
    public string AppGUID_EngineEditor { get; init; } = "";
    public string AppGUID_Android { get; init; } = "";
    public string KochavaPartnerName { get; init; } = "";
    public string KochavaPartnerApp { get; init; } = "";
    public bool AppAdLimitTracking { get; init; }
    public string LogLevel { get; init; } = "";
    public bool SleepOnStart { get; init; }
    public bool UseIntelligentConsentManagement { get; init; }
    public bool UseRetrieveAttribution { get; init; }
}

/// <summary>The events service. Without app id, secret and host nothing is uploaded.</summary>
public sealed record WexmoorConfigurationData
{
    public bool ShowDebugEvents { get; init; }
    public bool ShowEventResponse { get; init; }
    public bool IsDevGame { get; init; }
    public string AppId { get; init; } = "";
    public string AppSecret { get; init; } = "";
    public string Platform { get; init; } = "";
    public string ProductionHost { get; init; } = "";
    public string StagingHost { get; init; } = "";

    /// <summary>Lets the environment fill what must not stand in the repository, or differs for one run.</summary>
    public WexmoorConfigurationData WithEnvironment() => this with
    {
        AppId = Environment.GetEnvironmentVariable("BRANNOCK_EVENTS_APP_ID") ?? AppId,
        AppSecret = Environment.GetEnvironmentVariable("BRANNOCK_EVENTS_SECRET") ?? AppSecret,
        ProductionHost = Environment.GetEnvironmentVariable("BRANNOCK_EVENTS_HOST") ?? ProductionHost,
    };

    public WexmoorConfig ToConfig(string clientVersion, string dataFolder) => new()
    {
        showDebugEvents = ShowDebugEvents,
        showEventResponse = ShowEventResponse,
        isDevGame = IsDevGame,
        appId = AppId,
        appSecret = AppSecret,
        platform = Platform,
        productionHost = ProductionHost,
        stagingHost = StagingHost,
        clientVersion = clientVersion,
        cachedEventsFilePath = Path.Combine(dataFolder, "eventCache.dat"),
    };

    /// <summary>Leaves the secret out, so that no log can hold it.</summary>
    public override string ToString() => AppId;
}
