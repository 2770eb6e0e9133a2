/*
 * Feeds raw texts into a LocalSettingsDataStorage and reads them back as typed values through a
 * SettingsManager built on it. The constructor sends log lines of any level to _errors, so tests
 * can count complaints as well as compare values. xUnit builds the class anew for each case, which
 * keeps store and list apart.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Engine;

namespace Brannock.Tests.App;

public sealed class SettingsManagerTests
{
    private readonly LocalSettingsDataStorage _store = new();
    private readonly SettingsManager _settings;
    private readonly List<string> _errors = [];

    public SettingsManagerTests()
    {
        Log.Sink = (level, text) => _errors.Add(text);
        _settings = new(_store);
    }

    private sealed record Price(string Currency, int Amount);

    [Fact]
    public void Texts_become_values_whatever_the_device_speaks()
    {
        // German uses the point to group digits, so "0.5" read with the current culture would
        // become 5.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        Set(("int", "12"), ("float", "0.5"), ("double", "-1e300"), ("bool", " true "), ("text", "12"), ("record", """{"Currency":"pearls","Amount":3}"""));
        Assert.Equal(
            (12, 0.5f, -1e300, true, "12", new Price("pearls", 3)),
            (_settings.Get("int", 0), _settings.Get("float", 0f), _settings.Get("double", 0d), _settings.Get("bool", false), _settings.Get("text", ""),
                _settings.Get<Price?>("record", null)));
        Assert.Empty(_errors);
    }

    /// <summary>
    /// An absent key is silent, while an empty key or a text that is no bool logs one line. The
    /// caller's true comes back in all three cases.
    /// </summary>
    [Theory]
    [InlineData("missing", 0)]
    [InlineData("", 1)]
    [InlineData("number", 1)]
    public void What_is_no_value_leaves_the_callers_default(string key, int errors)
    {
        Set(("number", "12"));
        Assert.True(_settings.Get(key, true));
        Assert.Equal(errors, _errors.Count);
    }

    [Fact]
    public void Without_a_reader_ads_can_be_skipped_and_with_one_only_where_it_says_so()
    {
        Set(("subscription_gold_ad_skips", "true"));
        // A call on a null reader can only work as an extension method; an instance call would
        // throw.
        ISettingsReader? none = null;
        Assert.Equal((true, false, true), (none.IsSubscriptionCanSkipAds("any"), _settings.IsSubscriptionCanSkipAds("any"), _settings.IsSubscriptionSkipsAdsActivated("gold")));
    }

    private void Set(params (string Key, string Text)[] values)
    {
        foreach (var (key, text) in values) _store.SetRawData(key, text);
    }
}
