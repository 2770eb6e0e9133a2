using Brannock.Files;
using Brannock.Ui;
using Tivra;

namespace Brannock.Saves;

/// <summary>Tells the player once when the save can't be written for a while, as on a full disk.</summary>
public sealed class UnsavedWarning : Component
{
    public const string TITLE_KEY = "screen.unsaved.title";

    private const long LEAST_ROOM = 1 << 20;
    /// <summary>Seconds for which another program may hold a file without a word to the player.</summary>
    private const float PATIENCE = 5;

    [Inject] private ISerializer m_serializer = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private Device m_device = null!;

    private float m_failingFor;
    private bool m_isTold;

    /// <summary>The key of what the player can do about it.</summary>
    public static string FindReason(Device device) =>
        FolderCheck.IsFull(device.Folder, LEAST_ROOM) ? "screen.unsaved.full"
        : FolderCheck.FindClosed(device.Folder) is null ? "screen.unsaved.held"
        : "screen.unsaved.closed";

    protected override void Update()
    {
        m_failingFor = m_serializer is Tivra.JsonSerializer { failure: not null } ? m_failingFor + Time.RealDelta : 0;
        if (m_isTold || m_failingFor < PATIENCE || m_screenManager.AnyScreenShown) return;
        m_isTold = true;
        m_screenManager.Ask(new(null, null, TITLE_KEY, FindReason(m_device)));
    }
}
