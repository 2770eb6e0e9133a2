/*
 * Describes the start as data read from JSON: variables, and named groups of step types.
 * GetLoadOrder gives the active steps of one group, and MountArgs turns the variables into a new
 * LoadingArguments at each call.
 */
using Newtonsoft.Json;

namespace Brannock.App;

public sealed class KeyValueVariable
{
    public enum VariableType { Int, Float, Boolean, String }

    public string Key { get; set; } = "";
    /// <summary>
    /// Decides which one of the four values LoadingArguments takes; the others are ignored. Left
    /// out of the JSON, it is Int.
    /// </summary>
    public VariableType Type { get; set; }
    public int IntValue { get; set; }
    public float FloatValue { get; set; }
    public bool BoolValue { get; set; }
    public string StringValue { get; set; } = "";
}

/// <summary>The authored list of what the start does, step by step, and with which configuration.</summary>
public class LoadingSettings
{
    [JsonProperty] private KeyValueVariable[] m_args = [];
    [JsonProperty] private LoadOperationGroup[] m_loadGroups = [];

    public sealed class LoadOperationGroup
    {
        public string GroupName { get; set; } = "";
        public LoadOperation[] LoadOrder { get; set; } = [];
    }

    public sealed class LoadOperation
    {
        public bool IsActive { get; set; }
        public string Type { get; set; } = "";
    }

    public IReadOnlyList<LoadOperationGroup> Groups => m_loadGroups;

    /// <summary>
    /// Null when no group has the name, but an empty array when its steps are all inactive. Of two
    /// groups with one name, the first counts.
    /// </summary>
    public string[]? GetLoadOrder(string group) =>
        m_loadGroups.FirstOrDefault(g => g.GroupName == group)?.LoadOrder.Where(o => o.IsActive).Select(o => o.Type).ToArray();

    public LoadingArguments MountArgs() => new(m_args);
}
