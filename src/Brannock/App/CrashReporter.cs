using System.Collections.Concurrent;

namespace Brannock.App;

/// <summary>Tells the maker of a crash, with what the start has found out about the device and its content.</summary>
public interface ICrashReporter
{
    void SetUserId(string userId);

    /// <summary>The same key again replaces its value.</summary>
    void SetCustomKey(string key, string value);

    /// <summary>May be called on any thread.</summary>
    void Report(object crash);
}

/// <summary>Sends nothing: it keeps the last crash as a file in the data folder, which the player can pass on.</summary>
public sealed class LocalCrashReporter(Device device, TimeProvider clock) : ICrashReporter
{
    public const string FILE_NAME = "crash.txt";

    private readonly ConcurrentDictionary<string, string> m_facts = new() { ["version"] = BuildInfo.Version };

    public void SetUserId(string userId) => SetCustomKey("user_id", userId);

    public void SetCustomKey(string key, string value) => m_facts[key] = value;

    public void Report(object crash)
    {
        var facts = m_facts.Select(static fact => $"{fact.Key}: {fact.Value}").Order(StringComparer.Ordinal);
        try
        {
            File.WriteAllLines(Path.Combine(device.Folder, FILE_NAME), [$"{clock.GetUtcNow():u}", .. facts, "", $"{crash}"]);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The crash could not be written down: {e.Message}");
        }
    }
}
