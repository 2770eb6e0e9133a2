namespace Tivra.Tools.Test;

/// <summary>A clock that is moved by hand.</summary>
public class TestTimerService : TimerService
{
    public override void Load(Action<IService>? callback = null) => callback?.Invoke(this);

    public override void Cleanup() => _listeners.Clear();

    public virtual void IncrementTime(long milliseconds) => SetTime(timestamp + milliseconds);
}
