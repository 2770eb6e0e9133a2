namespace Brannock.Server.Records;

/// <summary>The practice rivals of every leaderboard. Each earns at a steady rate, whatever the player does.</summary>
public sealed class RivalsRecord
{
    public string[] Nicknames { get; set; } = [];
    /// <summary>The nickname goes into its "{0}".</summary>
    public string NamePattern { get; set; } = "{0}";
    /// <summary>Per second.</summary>
    public double FastestRate { get; set; }
    /// <summary>Each rival's rate as a share of the one before.</summary>
    public double RateStep { get; set; }
    /// <summary>The largest share by which an edition shifts a rate.</summary>
    public double RateSpread { get; set; }

    /// <summary>The fastest first; always the same for one edition.</summary>
    public (string Nickname, double Rate)[] OfEdition(int edition)
    {
        var random = new Random(edition);
        string[] names = [.. Nicknames];
        random.Shuffle(names);
        return [.. names.Select((name, place) => (NamePattern.Replace("{0}", name, StringComparison.Ordinal), RateOf(place)))];

        double RateOf(int place) => FastestRate * Math.Pow(RateStep, place) * (1 + RateSpread * (2 * random.NextDouble() - 1));
    }
}
