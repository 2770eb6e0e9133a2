/*
 * Turns the opening and closing of dialogs into requests on the event bus that forbid or allow
 * playback. PlotPointMain does not listen for the request itself but for
 * PlotPointPlaybackAvailabilityChangedEvent.
 */
namespace Tivra.Tools.Common;

/// <summary>The shell of the story page: while a dialog is open, no story plays.</summary>
public class PlotPointUI : CanvasUI
{
    public override void Initialize(IDependencyContainer dependencyContainer, Main main, string mainContentId)
    {
        base.Initialize(dependencyContainer, main, mainContentId);
        // Each Initialize adds a handler, so it needs a matching Cleanup, or one dialog would send
        // its request twice.
        m_genericDialog.onDialogOpened += OnDialogOpened;
        m_genericDialog.onAllDialogsClosed += OnAllDialogsClosed;
    }

    public override void Cleanup()
    {
        base.Cleanup();
        m_genericDialog.onDialogOpened -= OnDialogOpened;
        m_genericDialog.onAllDialogsClosed -= OnAllDialogsClosed;
    }

    protected virtual void OnDialogOpened() => AllowPlayback(false);
    protected virtual void OnAllDialogsClosed() => AllowPlayback(true);

    private void AllowPlayback(bool canPlay)
    {
        var request = _eventManager.Get<PlotPointSetPlaybackAvailabilityEvent>();
        request.canPlay = canPlay;
        _eventManager.Dispatch(request);
    }
}
