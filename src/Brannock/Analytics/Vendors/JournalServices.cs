/*
 * Writes each call that an adapter makes to one of the four analytics services into the
 * AnalyticsJournal given to the constructor. Events go through AddEvent, everything else through
 * AddCall, both under the service's own name, so entries of different services can be told apart.
 * Only the Kochava and Facebook classes keep state: a flag that turns true on Start or Activate
 * and is not set back.
 */
namespace Brannock.Analytics;

// The four services have no library for a desktop. These stand-ins write what they are handed into the journal, and send nothing.

public sealed class JournalDeltaDNA(AnalyticsJournal journal) : IDeltaDNAService
{
    private const string SERVICE = "DeltaDNA";

    /// <summary>
    /// The configuration is not written down; the entry holds only the user's id and the client's
    /// version.
    /// </summary>
    public void Start(IReadOnlyDictionary<string, string> configuration, string userId, string clientVersion) =>
        journal.AddCall(SERVICE, "start", new("userId", userId), new(AnalyticsParameter.CLIENT_VERSION, clientVersion));

    /// <summary>
    /// The value of runAction changes nothing here, since no campaign stands behind the journal to
    /// react.
    /// </summary>
    public void RecordEvent(string name, IReadOnlyList<Parameter> parameters, bool runAction) =>
        journal.AddEvent(SERVICE, name, parameters);
}

public sealed class JournalFirebase(AnalyticsJournal journal) : IFirebaseService
{
    private const string SERVICE = "Firebase";

    public void SetUserId(string userId) => journal.AddCall(SERVICE, "setUserId", new Parameter("userId", userId));

    public void SetUserProperty(string name, string value) => journal.AddCall(SERVICE, "setUserProperty", new Parameter(name, value));

    public void LogEvent(string name, IReadOnlyList<Parameter> parameters) => journal.AddEvent(SERVICE, name, parameters);
}

public sealed class JournalKochava(AnalyticsJournal journal) : IKochavaService
{
    private const string SERVICE = "Kochava";

    public bool IsInitialized { get; private set; }

    /// <summary>Never raised: no campaign has brought this install.</summary>
    public event Action<string?>? AttributionChanged { add { } remove { } }

    public void Configure(string appGuid, KochavaConfigurationData configuration) =>
        journal.AddCall(SERVICE, "configure", new Parameter("appGuid", appGuid));

    public void SetAppLimitAdTracking(bool isLimited) => journal.AddCall(SERVICE, "limitAdTracking", new Parameter("isLimited", isLimited));

    public void Start()
    {
        // Set without a check, so a second Start writes a second entry, unlike Activate of the
        // Facebook class.
        IsInitialized = true;
        journal.AddCall(SERVICE, "start");
    }

    public void SetIdentityLink(string name, string value) => journal.AddCall(SERVICE, "setIdentityLink", new Parameter(name, value));

    public void SendEvent(string name, string info) => journal.AddEvent(SERVICE, name, [new("info", info)]);

    public void SendEvent(string name, IReadOnlyList<Parameter> customValues) => journal.AddEvent(SERVICE, name, customValues);
}

public sealed class JournalFacebook(AnalyticsJournal journal) : IFacebookService
{
    private const string SERVICE = "Facebook";

    public bool IsInitialized { get; private set; }

    public void Activate()
    {
        // The flag must be read before it is set: the first call writes the entry, later calls
        // write nothing.
        if (!IsInitialized) journal.AddCall(SERVICE, "activate");
        IsInitialized = true;
    }

    public void LogAppEvent(string name, float? valueToSum, IReadOnlyDictionary<string, object?> parameters)
    {
        // The sum travels as one more parameter at the end. One parameter and a sum of 2.5 give
        // two values; a null sum adds none, while a sum of 0 is still written.
        var values = parameters.Select(static p => new Parameter(p.Key, p.Value));
        journal.AddEvent(
            SERVICE, name, valueToSum is null ? values : values.Append(new(FacebookAnalyticsAdapter.VALUE_TO_SUM, valueToSum)));
    }
}
