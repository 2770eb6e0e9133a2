/*
 * Shows a group of loading steps through the same progress, result and failure texts as one
 * ILoadingOperation.
 */
namespace Brannock.App;

public interface ILoadingOperationGroup
{
    float Progress { get; }
    bool IsDone { get; }
    bool IsSuccess { get; }
    string FailMessage { get; }
    string DisplayMessage { get; }
    Action? FailCallback { get; }
    string FailTitle { get; }
    string FailDescription { get; }
}
