/*
 * Routes analytics events to adapters by the type argument they are sent with. The table maps an
 * event type to its adapters, and its BaseEvent entry, made in the constructor before the others,
 * also serves as the list of known adapters. Event sends first check the context's mute flag, then
 * pass each adapter call through Guard, which logs an exception and lets the loop go on.
 */
namespace Brannock.Analytics;

/// <summary>
/// Hands each event to the adapters of its kind, in order. It keeps nothing, and no adapter's failure reaches the caller.
/// </summary>
public sealed class AnalyticsManager : IAnalyticsManager
{
    public const string SESSION_BEGIN = "session_begin", SESSION_END = "session_end";

    private readonly OrderedDictionary<Type, List<IAnalyticsAdapter>> m_adapters = [];

    public AnalyticsManager(AnalyticsContext context, params IAnalyticsAdapter[] adapters)
    {
        Context = context;
        m_adapters[typeof(BaseEvent)] = [.. adapters];
        foreach (var adapter in adapters) Initialize(adapter);
    }

    public AnalyticsContext Context { get; }

    private List<IAnalyticsAdapter> AllAdapters => m_adapters[typeof(BaseEvent)];

    /// <summary>Lets the adapter receive that kind. One that is new to the manager is initialized first.</summary>
    public void AddAdapter<T>(IAnalyticsAdapter adapter) where T : BaseEvent
    {
        // The adapter joins the full list before it is initialized and stays there even when
        // Initialize throws, since Guard swallows that.
        if (!AllAdapters.Contains(adapter))
        {
            AllAdapters.Add(adapter);
            Initialize(adapter);
        }
        m_adapters.TryAdd(typeof(T), []);
        // A repeat becomes a second entry, so a pair of type and adapter belongs here once.
        m_adapters[typeof(T)].Add(adapter);
    }

    public void SendStartSession(params Parameter[] parameters) => SendSessionEvent(SESSION_BEGIN, parameters);

    public void SendEndSession(params Parameter[] parameters) => SendSessionEvent(SESSION_END, parameters);

    /// <summary>Sends to every list of the routing table, so an adapter receives it once for each kind that it takes.</summary>
    public void SendSessionEvent(string name, Parameter[] parameters)
    {
        if (Context.IsMuted) return;
        foreach (var adapter in m_adapters.Values.SelectMany(static adapters => adapters))
            Guard(adapter, name, () => adapter.SendEvent(name, [.. parameters]));
    }

    public void SendEvent<T>(string name, string parameterName, string parameterValue) where T : BaseEvent =>
        SendEvent<T>(name, new Parameter(parameterName, parameterValue));

    public void SendEvent<T>(string name, params Parameter[]? parameters) where T : BaseEvent
    {
        // The lookup wants the exact type: an event sent as a derived type isn't offered to the
        // BaseEvent list.
        if (Context.IsMuted || !m_adapters.TryGetValue(typeof(T), out var adapters)) return;
        foreach (var adapter in adapters)
        {
            if (parameters is { Length: > 0 }) Guard(adapter, name, () => adapter.SendEvent(name, [.. parameters]));
            else Guard(adapter, name, () => adapter.SendEvent(name));
        }
    }

    public void SendEvent<T>(T analyticsEvent) where T : BaseEvent
    {
        // T is the static type at the call, and it alone picks the list. The parameters are copied
        // out before the reset, which also runs when the manager is muted.
        SendEvent<T>(analyticsEvent.Name, [.. analyticsEvent.Parameters]);
        analyticsEvent.ResetParameters();
    }

    public void SetUserId(string uniqueIdentifier)
    {
        foreach (var adapter in AllAdapters) Guard(adapter, nameof(SetUserId), () => adapter.SetUserID(uniqueIdentifier));
        Log.Info($"[AnalyticsManager] UserID change to: {uniqueIdentifier}");
    }

    private static void Initialize(IAnalyticsAdapter adapter) => Guard(adapter, nameof(Initialize), adapter.Initialize);

    /// <summary>
    /// Catches only what the call throws before it returns; work that an adapter leaves running
    /// isn't covered.
    /// </summary>
    private static void Guard(IAnalyticsAdapter adapter, string subject, Action call)
    {
        try
        {
            call();
        }
        catch (Exception e)
        {
            Log.Error($"[AnalyticsManager] {adapter.GetType().Name} failed at \"{subject}\"", e);
        }
    }
}
