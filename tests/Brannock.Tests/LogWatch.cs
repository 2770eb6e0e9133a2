using System.Collections.Immutable;
using Brannock.Engine;

namespace Brannock.Tests;

/// <summary>Hears the log of this thread and of its loop's workers. An error that the test has not announced fails it at the end.</summary>
internal sealed class LogWatch
{
    private readonly List<string> _expected = [];
    private ImmutableList<(LogLevel Level, string Text)> _lines = [];

    public LogWatch() => Log.Sink = (level, text) => ImmutableInterlocked.Update(ref _lines, static (lines, line) => lines.Add(line), (level, text));

    public IReadOnlyList<(LogLevel Level, string Text)> Lines => _lines;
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
