using Quillmark.Services.Wexmoor;

namespace Brannock.Analytics;

/// <summary>
/// The smallest use of the client, for trying a service out by hand: add it to any node. The game itself uses the adapter.
/// </summary>
public sealed class WexmoorMain : Component
{
    [Inject] private Wexmoor m_wexmoor = null!;
    [Inject] private AnalyticsSettings m_settings = null!;
    [Inject] private Func<WexmoorLogger> m_createUploader = null!;
    [Inject] private ProgramState m_program = null!;
    [Inject] private Device m_device = null!;

    protected override void Start()
    {
        var config = m_settings.WexmoorConfiguration.ToConfig(m_wexmoor.device.ClientVersion, m_device.Folder);
        m_wexmoor.Setup(config, new WexmoorUserData { DeviceId = m_device.Id });
        m_wexmoor.AddLogger(m_createUploader);
        m_wexmoor.SendEvent(new SessionBeginEvent());
        m_wexmoor.SendEvent(new ActionEvent("testAction", "testSource"));
        m_program.PauseChanged += OnApplicationPause;
    }

    protected override void OnDestroy() => m_program.PauseChanged -= OnApplicationPause;

    private void OnApplicationPause(bool isPaused)
    {
        if (m_wexmoor.canSendEvents) m_wexmoor.SendEvent(isPaused ? new SessionEndEvent() : new SessionBeginEvent());
    }
}
