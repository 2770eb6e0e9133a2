using Autofac;
using Brannock.App;

namespace Brannock.Tests.App;

internal static class FixedSettings
{
    /// <summary>For <see cref="GameHouse.Replace"/>: these remote settings, and the one without which no start is clean.</summary>
    public static Action<ContainerBuilder> Of(params (string Key, string Value)[] values) => builder =>
        builder.RegisterInstance<ISettingsReader>(Reader([("starter_event_content_id", "event_001.lantern_regatta"), .. values]));

    public static ISettingsReader Reader(params (string Key, string Value)[] values)
    {
        var settings = new SettingsManager(new LocalSettingsDataStorage());
        foreach (var (key, value) in values) settings.Set(key, value);
        return settings;
    }
}
