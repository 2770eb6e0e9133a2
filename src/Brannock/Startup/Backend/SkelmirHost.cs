using Skelmir.Http;
using Skelmir.SDK;

namespace Brannock.Startup;

/// <summary>
/// The backend client's place in the program: its requests go on each frame, and nobody is called back over the end of a scene.
/// </summary>
public sealed class SkelmirHost : ISkelmirHost, ITickable, IDisposable
{
    private readonly Device m_device;
    private readonly Loop m_loop;
    private readonly WebRequestCoroutineRunner m_runner;

    public SkelmirHost(Device device, Loop loop, WebRequestCoroutineRunner runner)
    {
        (m_device, m_loop, m_runner) = (device, loop, runner);
        loop.Scenes.Closing += EndScene;
    }

    public string DeviceId => m_device.Id;
    public float Time => (float)m_loop.Time.RealNow;

    public int GetPreference(string key) => m_device.Preferences.GetInt(key);

    public void LogError(string message) => Log.Error(message);

    public void Tick() => m_runner.Pump();

    public void Dispose() => m_loop.Scenes.Closing -= EndScene;

    private void EndScene(Scene scene) => m_runner.StopAll();
}
