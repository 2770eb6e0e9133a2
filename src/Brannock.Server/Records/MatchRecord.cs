namespace Brannock.Server.Records;

/// <summary>What the backend has in store for a build of the game.</summary>
public sealed record MatchRecord
{
    public int BuildNumber { get; set; } = 1;
    public string Platform { get; set; } = "android";
    public int Version { get; set; } = 1;
    public bool StaticRoute { get; set; }
    public string ContentEnvironment { get; set; } = "dev";
    public bool IsStaging { get; set; }
    public bool UpdateRequired { get; set; }
    public bool DebuggerBuild { get; set; } = true;
    public string Description { get; set; } = "";
}
