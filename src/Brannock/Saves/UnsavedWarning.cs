using Brannock.Files;
using Brannock.Ui;
using Tivra;

namespace Brannock.Saves;

/// <summary>Tells the player when the save can't be written for a while, as on a full disk: once for each reason, until it can be.</summary>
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
    private string m_toldReason = "";

    /// <summary>The key of what the player can do about it.</summary>
    public static string FindReason(Device device) =>
        FolderCheck.IsFull(device.Folder, LEAST_ROOM) ? "screen.unsaved.full"
        : FolderCheck.FindClosed(device.Folder) is null ? "screen.unsaved.held"
        : "screen.unsaved.closed";

    protected override void Update()
    {
        if (m_serializer is not Tivra.JsonSerializer { failure: not null })
        {
            (m_failingFor, m_toldReason) = (0, "");
            return;
        }
        m_failingFor += Time.RealDelta;
        if (m_failingFor < PATIENCE || m_screenManager.AnyScreenShown) return;
        m_failingFor = 0;
        var reason = FindReason(m_device);
        if (reason == m_toldReason) return;
        m_toldReason = reason;
        m_screenManager.Ask(new(null, null, TITLE_KEY, reason));
    }
}
