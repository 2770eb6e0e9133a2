using System.Globalization;
using Brannock.App;
using Skelmir.Models.Entities;

namespace Brannock.LiveEvents;

/// <summary>The names of the four numbers from which every game works out a player's score in one edition.</summary>
public sealed class ScoreAttributes(Event edition)
{
    public string Timestamp { get; } = GetVariableName(edition, "attributes_timestamp");
    public string PerSecond { get; } = GetVariableName(edition, "currency_per_second");
    public string Amount { get; } = GetVariableName(edition, "currency_amount");
    public string Boost { get; } = GetVariableName(edition, "boost_milliseconds_remaining");

    public string[] All => [Timestamp, PerSecond, Amount, Boost];

    /// <summary>The amount at the row's last sync, plus its rate since then, which counts twice while its boost lasts.</summary>
    public double GetCalculatedScore(Score? row, long timestamp)
    {
        if (row?.Attributes is not { } values || !All.All(values.ContainsKey)) return 0;
        var elapsed = Math.Max((timestamp - Math.Truncate(values[Timestamp])) / TimeUtility.SECONDS_TO_MILLISECONDS, 0);
        var boosted = Math.Clamp(Math.Round(values[Boost]) / TimeUtility.SECONDS_TO_MILLISECONDS, 0, elapsed);
        return values[Amount] + values[PerSecond] * boosted + values[PerSecond] * elapsed;
    }

    private static string GetVariableName(Event edition, string suffix) =>
        string.Create(CultureInfo.InvariantCulture, $"{edition.Content}.{edition.Id}.{suffix}");
}
