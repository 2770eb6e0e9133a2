/*
 * Times named intervals and keeps running statistics for each name. StartNew notes a timestamp,
 * and Stop removes it and adds the elapsed time to the name's BenchmarkElement, which is created
 * on the first Stop. The queries and the report read those elements only, so an interval still
 * running does not appear in them.
 */
using System.Globalization;

namespace Brannock.App;

/// <summary>Measures named intervals in whole milliseconds.</summary>
public interface IBenchmarkManager
{
    void StartNew(string key);
    void Stop(string key);
    long ElapsedTime(string key);
    long ElapsedGroupTime(string group);
    long ElapsedMeanTime(string key);
    long ElapsedGroupMeanTime(string group);
    string GetReport();
}

public sealed class BenchmarkElement(string key)
{
    public string Key { get; } = key;
    /// <summary>
    /// Starts at the maximum so that the first measurement replaces it.
    /// </summary>
    public long LowestTime { get; private set; } = long.MaxValue;
    public long HighestTime { get; private set; }
    public long LastTime { get; private set; }
    public long TimeSum { get; private set; }
    public int Count { get; private set; }
    /// <summary>
    /// Needs at least one Add, or the division throws. Whole numbers only: 10 and 15 give 12.
    /// </summary>
    public long TimeMean => TimeSum / Count;

    public void Add(long timeInMilliseconds)
    {
        LowestTime = Math.Min(LowestTime, timeInMilliseconds);
        HighestTime = Math.Max(HighestTime, timeInMilliseconds);
        LastTime = timeInMilliseconds;
        TimeSum += timeInMilliseconds;
        Count++;
    }
}

public class BenchmarkManager(TimeProvider? clock = null) : IBenchmarkManager
{
    private readonly TimeProvider m_clock = clock ?? TimeProvider.System;
    private readonly List<BenchmarkElement> m_elements = [];
    private readonly Dictionary<string, long> m_running = [];

    /// <summary>
    /// A second start under the same key discards the first timestamp.
    /// </summary>
    public void StartNew(string key)
    {
        if (m_running.ContainsKey(key)) Log.Warning($"Starting new benchmark without stop previous one. key: {key}.");
        m_running[key] = m_clock.GetTimestamp();
    }

    /// <summary>
    /// The key must match StartNew's in case too, although Find ignores case when it picks the
    /// element. Fractions are cut, so 1.9 ms count as 1.
    /// </summary>
    public void Stop(string key)
    {
        if (!m_running.Remove(key, out var start))
        {
            Log.Warning($"Benchmark with key {key} was not started.");
            return;
        }
        if (Find(key) is not { } element) m_elements.Add(element = new BenchmarkElement(key));
        element.Add((long)m_clock.GetElapsedTime(start).TotalMilliseconds);
    }

    public long ElapsedTime(string key) => Need(key).LastTime;

    public long ElapsedGroupTime(string group) => Group(group).Sum(e => e.LastTime);

    public long ElapsedMeanTime(string key) => Need(key).TimeMean;

    /// <summary>
    /// Averages the means, so each key weighs the same however often it ran: means of 10 and 20
    /// give 15. At least one key must match, or the division throws.
    /// </summary>
    public long ElapsedGroupMeanTime(string group) => Group(group).Sum(e => e.TimeMean) / Group(group).Count();

    public string GetReport() => string.Concat(m_elements.Select(e => string.Create(CultureInfo.InvariantCulture,
        $"{e.Key},{e.LowestTime},{e.HighestTime},{e.LastTime},{e.Count},{e.TimeSum},{e.TimeMean}\n")));

    private BenchmarkElement? Find(string key) => m_elements.Find(e => e.Key.Equals(key, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Throws for a key that has never been stopped, even if it is running.
    /// </summary>
    private BenchmarkElement Need(string key) => Find(key) ?? throw new InvalidOperationException("");

    /// <summary>
    /// A group is any part of a key, in any case: "load" takes in both "LoadSave" and "Preload".
    /// </summary>
    private IEnumerable<BenchmarkElement> Group(string group) =>
        m_elements.Where(e => e.Key.Contains(group, StringComparison.OrdinalIgnoreCase));
}
