using System.Globalization;

namespace Brannock.LiveEvents;

/// <summary>Draws names for players who have none. A player id always gets the same one, unless another has it already.</summary>
public sealed class PlayerNames(string names)
{
    private const int SEED_DIGITS = 5;

    private readonly string[] m_names = names.Split(['\n', '\r'], StringSplitOptions.RemoveEmptyEntries);
    private readonly HashSet<int> m_used = [];

    /// <summary>Makes a typed name safe inside a text with markup: an empty pair of tags breaks up each tag in it.</summary>
    public static string WithoutMarkup(string name) => name.Replace("<", "<<b></b>", StringComparison.Ordinal);

    public void Reset() => m_used.Clear();

    /// <summary>The id itself when it holds no digit to draw by.</summary>
    public string Draw(string playerId)
    {
        var digits = string.Concat(playerId.Where(char.IsAsciiDigit).Take(SEED_DIGITS));
        if (digits.Length == 0 || m_names.Length == 0)
        {
            Log.Error($"[UILeaderboardScreen].[GetRandomPlayerName] Error generating random name: nothing to draw for {playerId}.");
            return playerId;
        }
        if (m_used.Count >= m_names.Length) Reset();
        var index = new Random(int.Parse(digits, CultureInfo.InvariantCulture)).Next(m_names.Length);
        while (!m_used.Add(index)) index = (index + 1) % m_names.Length;
        return m_names[index];
    }
}
