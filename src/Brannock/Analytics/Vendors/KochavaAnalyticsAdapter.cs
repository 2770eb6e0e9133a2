/*
 * Translates the game's analytics calls into calls on IKochavaService. Initialize configures and
 * starts the service, then listens for attribution if the configuration asks for it. Events with
 * parameters all end in the overload that takes a list, which converts the values; a single text
 * goes to the service as it is. An attribution runs through OnAttributionChange to the added
 * handlers, and a flag in the preferences keeps later ones from being passed on, in later runs
 * too.
 */
using System.Globalization;
using Brannock.App;
using Quillmark.Core;

namespace Brannock.Analytics;

/// <summary>Kochava knows texts, doubles and truth values. It also tells where the install came from, which is passed on once.</summary>
public sealed class KochavaAnalyticsAdapter(IKochavaService service, AnalyticsContext context, KochavaConfigurationData configuration)
    : IAnalyticsAdapter
{
    public const string ATTRIBUTION_KEY = "kochava_attribution", LIMIT_AD_TRACKING_KEY = "kou__latset";

    private readonly List<Action<string>> m_attributionHandlerCallbacks = [];

    public void Initialize()
    {
        // The Android id wins unless it is null or empty; then the id for the engine's editor is
        // used.
        service.Configure(configuration.AppGUID_Android is { Length: > 0 } guid ? guid : configuration.AppGUID_EngineEditor, configuration);
        // The key only marks that the limit was handed over; its 1 is not the limit itself. While
        // the key exists, a changed setting in the configuration is not sent.
        if (!context.Preferences.Has(LIMIT_AD_TRACKING_KEY))
        {
            service.SetAppLimitAdTracking(configuration.AppAdLimitTracking);
            context.Preferences.SetInt(LIMIT_AD_TRACKING_KEY, 1);
        }
        service.Start();
        if (configuration.UseRetrieveAttribution) service.AttributionChanged += OnAttributionChange;
        service.SetIdentityLink("game_id", context.Device.Id);
        if (service.IsInitialized) Log.Info("Kochava initialized successfully");
        else Log.Error("Kochava not initialized");
    }

    public void SendEvent(string name) => SendEvent(name, []);

    public void SendEvent(string name, string parameterValue) => service.SendEvent(name, parameterValue);

    public void SendEvent(string name, string parameterName, string parameterValue) =>
        SendEvent(name, [new(parameterName, parameterValue)]);

    /// <summary>
    /// Values that convert to null are dropped with their names: of level = 3, isNew = true and a
    /// list, the service gets 3.0 and true.
    /// </summary>
    public void SendEvent(string name, List<Parameter> parameters) => service.SendEvent(
        name, [.. parameters.Select(static p => p with { Value = ToCustomValue(p.Value) }).Where(static p => p.Value is not null)]);

    /// <summary>The service knows the player by the device.</summary>
    public void SetUserID(string? userID) { }

    public void AddAttributionHandler(Action<string> handler)
    {
        if (!m_attributionHandlerCallbacks.Contains(handler)) m_attributionHandlerCallbacks.Add(handler);
    }

    public void RemoveAttributionHandler(Action<string> handler) => m_attributionHandlerCallbacks.Remove(handler);

    private void OnAttributionChange(string? attribution)
    {
        // An ignored attribution leaves the flag unset, so a later one that parses can still reach
        // the handlers.
        if (attribution is null || context.Preferences.GetBool(ATTRIBUTION_KEY) || JsonText.ParseObject(attribution) is null) return;
        foreach (var handler in m_attributionHandlerCallbacks) handler(attribution);
        // Set after the loop: if a handler throws, the next attribution is passed on again. It is
        // set even when no handler was there, so handlers must be added before the attribution
        // arrives.
        context.Preferences.SetBool(ATTRIBUTION_KEY, true);
        Log.Info($"[KochavaAnalyticsAdapter] Attribution response: {attribution}");
    }

    private static object? ToCustomValue(object? value) => value switch
    {
        string or bool => value,
        float or double or int or long => Convert.ToDouble(value, CultureInfo.InvariantCulture),
        _ => null,
    };
}
