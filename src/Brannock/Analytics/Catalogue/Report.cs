using Tivra;

namespace Brannock.Analytics;

/// <summary>Parameters whose values the builder need not give.</summary>
internal enum Common { PlayerId, ABGroup, ClientVersion, Platform, EventTime, UserLevel, ContentId }

/// <summary>Fills an event in the order of the calls, and sends it as kind <typeparamref name="T"/>.</summary>
internal readonly struct Report<T>(IAnalyticsManager analyticsManager, T analyticsEvent, IContent? content = null) where T : BaseEvent
{
    public Report<T> With(string name, object? value)
    {
        analyticsEvent.AddParameter(name, value);
        return this;
    }

    public Report<T> WithIf(bool condition, string name, object? value) => condition ? With(name, value) : this;

    /// <summary>Leaves an empty or absent text out.</summary>
    public Report<T> WithText(string name, string? value) => WithIf(!string.IsNullOrEmpty(value), name, value);

    public Report<T> With(params ReadOnlySpan<Common> parameters)
    {
        foreach (var parameter in parameters) analyticsEvent.AddParameter(ValueOf(parameter));
        return this;
    }

    /// <summary>Adds the six parameters with which most events begin.</summary>
    public Report<T> WithBasics() =>
        With(Common.PlayerId, Common.ABGroup, Common.ClientVersion, Common.Platform, Common.EventTime, Common.UserLevel);

    public void Send() => analyticsManager.SendEvent(analyticsEvent);

    private Parameter ValueOf(Common parameter)
    {
        var context = analyticsManager.Context;
        return parameter switch
        {
            Common.PlayerId => new(AnalyticsParameter.PLAYER_ID, context.PlayerId),
            Common.ABGroup => new(AnalyticsParameter.AB_GROUP, context.ABGroup),
            Common.ClientVersion => new(AnalyticsParameter.CLIENT_VERSION, context.Device.ClientVersion),
            Common.Platform => new(AnalyticsParameter.PLATFORM, context.Device.Platform),
            Common.EventTime => new(AnalyticsParameter.TIMESTAMP, context.EventTime),
            Common.UserLevel => new(AnalyticsParameter.USER_LEVEL, context.UserLevel(content?.currentStageIndex ?? 0)),
            _ => new(AnalyticsParameter.CONTENT_ID, content?.contentData.id),
        };
    }
}
