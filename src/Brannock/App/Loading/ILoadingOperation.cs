using System.Collections;

namespace Brannock.App;

/// <summary>
/// One step of the start. It ends by setting Progress to 1, IsSuccess, and then IsDone; on failure it sets FailMessage first.
/// </summary>
public interface ILoadingOperation
{
    float Progress { get; }
    /// <summary>While this step runs, the bar shows this step alone.</summary>
    bool HasOwnBar { get; }
    bool IsDone { get; }
    bool IsSuccess { get; }
    string FailMessage { get; }
    string DisplayMessage { get; }
    /// <summary>What the popup's button does; without one it runs the group again.</summary>
    Action? FailCallback { get; }
    string FailTitle { get; }
    string FailDescription { get; }
    bool HasTimeout { get; }
    string AnalyticsSourceParam { get; }
    IEnumerator Load(LoadingArguments args);
}
