namespace Skelmir.Models.Entities;

/// <summary>What the backend has in store for one build of the game.</summary>
public sealed class ApiMatch
{
    public int BuildNumber { get; set; }
    public string? Platform { get; set; }
    public int Version { get; set; }
    public bool StaticRoute { get; set; }
    public string? ContentEnvironment { get; set; }
    public bool IsStaging { get; set; }
    public bool UpdateRequired { get; set; }
    public bool DebuggerBuild { get; set; }
    public string? Description { get; set; }
}
