namespace Brannock.Analytics;

// What the four adapters need of their services. On a desktop the journal stands behind all of them.

public interface IDeltaDNAService
{
    void Start(IReadOnlyDictionary<string, string> configuration, string userId, string clientVersion);
    /// <param name="runAction">The service may react with what its campaigns have planned for this event.</param>
    void RecordEvent(string name, IReadOnlyList<Parameter> parameters, bool runAction);
}

public interface IFirebaseService
{
    void SetUserId(string userId);
    void SetUserProperty(string name, string value);
    /// <param name="parameters">Texts, 64-bit integers and doubles.</param>
    void LogEvent(string name, IReadOnlyList<Parameter> parameters);
}

public interface IKochavaService
{
    bool IsInitialized { get; }

    /// <summary>Tells where the install came from, as JSON, possibly more than once.</summary>
    event Action<string?>? AttributionChanged;

    void Configure(string appGuid, KochavaConfigurationData configuration);
    void SetAppLimitAdTracking(bool isLimited);
    void Start();
    void SetIdentityLink(string name, string value);
    void SendEvent(string name, string info);
    /// <param name="customValues">Texts, doubles and truth values.</param>
    void SendEvent(string name, IReadOnlyList<Parameter> customValues);
}

public interface IFacebookService
{
    bool IsInitialized { get; }

    /// <summary>Initializes the service if it must, and activates the app once a run.</summary>
    void Activate();
    void LogAppEvent(string name, float? valueToSum, IReadOnlyDictionary<string, object?> parameters);
}
