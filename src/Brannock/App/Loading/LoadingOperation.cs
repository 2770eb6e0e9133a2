/*
 * Keeps the state of one loading step and the single way to finish it. A derived step does its
 * work in Load, may check its configuration with HasArguments, and finishes through Succeed or
 * Fail, which both lead to End.
 */
using System.Collections;

namespace Brannock.App;

/// <summary>What most steps have in common; a step gives its texts and its work.</summary>
public abstract class LoadingOperation : ILoadingOperation
{
    [Inject] protected I18N m_i18N = null!;

    public virtual float Progress { get; protected set; }
    public virtual bool HasOwnBar => false;
    public bool IsDone { get; private set; }
    public bool IsSuccess { get; private set; }
    public string FailMessage { get; protected set; } = "";
    public abstract string DisplayMessage { get; }
    public Action? FailCallback => null;
    public virtual string FailTitle => "";
    public virtual string FailDescription => "";
    public virtual bool HasTimeout => true;
    public virtual string AnalyticsSourceParam => "";

    public abstract IEnumerator Load(LoadingArguments args);

    protected string Text(string key, string english) => m_i18N.GetOrDefault(key, english);

    /// <summary>Fails the step and returns false when the loading settings lack one of the keys.</summary>
    protected bool HasArguments(LoadingArguments args, params ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
        {
            // Looks at string arguments only; a key held as an int, float or flag counts as
            // missing. The first missing key ends the step, so Load has to stop when this returns
            // false.
            if (args.HasString(key)) continue;
            Fail($"The key '{key}' is not in the loading settings.");
            return false;
        }
        return true;
    }

    protected void Succeed() => End(true);

    protected void Fail(string message)
    {
        FailMessage = message;
        End(false);
    }

    private void End(bool success)
    {
        Progress = 1;
        IsSuccess = success;
        // Comes last, so that whoever waits for IsDone finds the result and the message already
        // set.
        IsDone = true;
    }
}
