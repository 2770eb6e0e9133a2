using Brannock.Engine;

namespace Brannock.Tests;

/// <summary>Hears the log of this thread. An error that the test has not announced fails it at the end.</summary>
internal sealed class LogWatch
{
    private readonly List<string> _expected = [];

    public LogWatch() => Log.Sink = (level, text) => Lines.Add((level, text));

    public List<(LogLevel Level, string Text)> Lines { get; } = [];
    public IEnumerable<string> Errors => Lines.Where(static l => l.Level == LogLevel.Error).Select(static l => l.Text);
    /// <summary>Warnings and errors, but for the framework's remark that a content has no definitions of some kind.</summary>
    public IEnumerable<string> Faults => Lines.Where(static l => l.Level != LogLevel.Info).Select(static l => l.Text)
        .Where(static text => !text.Contains("No data of requested type", StringComparison.Ordinal));

    /// <summary>Errors that hold one of these texts are allowed.</summary>
    public void ExpectError(params IEnumerable<string> fragments) => _expected.AddRange(fragments);

    public void AssertNoOtherError()
    {
        var others = Errors.Where(error => !_expected.Exists(fragment => error.Contains(fragment, StringComparison.Ordinal))).Distinct().ToArray();
        if (others.Length > 0) Assert.Fail($"Errors that the test has not announced:\n{string.Join('\n', others.Take(5))}");
    }
}
