using Brannock.Tests.App;

namespace Brannock.Tests.Journey;

/// <summary>What the player has seen and done, with the time since the first start.</summary>
internal sealed class Diary(GameHouse house)
{
    private const int PAGE = 25;

    private readonly DateTimeOffset _start = house.Time.GetUtcNow();
    private readonly List<(TimeSpan Time, string Text)> _entries = [];

    public TimeSpan Elapsed => house.Time.GetUtcNow() - _start;
    public IEnumerable<string> Entries => _entries.Select(static entry => entry.Text);
    public string LastPage => string.Join('\n', _entries.TakeLast(PAGE).Select(static e => $"{e.Time:d\\.hh\\:mm\\:ss} {e.Text}"));

    public bool Has(string text) => Entries.Contains(text);

    /// <summary>What lasts for several frames is noted once.</summary>
    public void Note(string text)
    {
        if (_entries is [.., var last] && last.Text == text) return;
        _entries.Add((Elapsed, text));
    }
}
