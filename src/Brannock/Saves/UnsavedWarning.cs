using Brannock.Ui;
using Tivra;

namespace Brannock.Saves;

/// <summary>Tells the player once when the save can't be written, as on a full disk.</summary>
public sealed class UnsavedWarning : Component
{
    public const string TITLE_KEY = "screen.unsaved.title", DESCRIPTION_KEY = "screen.unsaved.description";

    [Inject] private ISerializer m_serializer = null!;
    [Inject] private ScreenManager m_screenManager = null!;

    private bool m_isTold;

    protected override void Update()
    {
        if (m_isTold || m_screenManager.AnyScreenShown || m_serializer is not Tivra.JsonSerializer { failure: not null }) return;
        m_isTold = true;
        m_screenManager.Ask(new(null, null, TITLE_KEY, DESCRIPTION_KEY));
    }
}
