/*
 * Shows one message at a time on a single panel, whose own active state tells whether it is busy.
 * Show queues the data while a dialog is open, and otherwise fills in the texts and opens the
 * panel. Hide closes it, runs the close action, notes a suppressed kind and hands the head of the
 * queue back to Show, until an empty queue raises onAllDialogsClosed.
 */
namespace Tivra.Tools.Common;

/// <summary>Shows messages one after another. Closing one with the toggle ticked suppresses all later ones of its kind.</summary>
public class CanvasGenericDialog : Component
{
    public enum DialogId
    {
        None = 0,
        Ascension = 1,
        GoalClaimed = 2,
        UnitTargetHit = 3,
        GachaReceived = 4,
        EventRewardsClaimed = 5,
    }

    public readonly record struct DialogData(DialogId dialogId, string title, string body, string button, Action? onClose);

    private readonly List<DialogData> _dialogQueue = [];
    private readonly List<DialogId> _ignoredIds = [];
    private DialogId _currentDialogId;
    private Action? _onClose;
    private Label m_titleText = null!, m_bodyText = null!;
    private Button m_closeButton = null!;
    private Toggle m_toggle = null!;

    public event Action? onDialogOpened;
    public event Action? onAllDialogsClosed;

    protected override void Awake() => m_closeButton.AddListener(Hide);

    public virtual void Show(DialogId dialogId, string title, string body, string button, Action? onClose) =>
        Show(new DialogData(dialogId, title, body, button, onClose));

    /// <summary>A suppressed dialog still runs its close action.</summary>
    public virtual void Show(DialogData data)
    {
        m_toggle.IsOn = false;
        if (Node.ActiveSelf)
        {
            _dialogQueue.Add(data);
            return;
        }
        // ShowNextDialog passes the head without removing it, so it is taken out here. Records
        // compare by value, so the equal entry is found.
        _dialogQueue.Remove(data);
        _onClose = data.onClose;
        if (_ignoredIds.Contains(data.dialogId))
        {
            EngineLog.message($"Suppressed Dialog: {data.title} - {data.body}");
            FireCallback();
            // Show and ShowNextDialog call each other here, so a run of suppressed entries is used
            // up at once: with two of them queued, both close actions run and onAllDialogsClosed
            // follows without a dialog having opened.
            ShowNextDialog();
            return;
        }
        Node.SetActive(true);
        _currentDialogId = data.dialogId;
        (m_titleText.Text, m_bodyText.Text) = (data.title, data.body);
        m_closeButton.SetCaption(data.button);
        onDialogOpened?.Invoke();
    }

    public virtual void Hide()
    {
        // The panel closes before the callback runs, so a Show made inside the callback opens at
        // once instead of being queued.
        Node.SetActive(false);
        FireCallback();
        if (m_toggle.IsOn) _ignoredIds.Add(_currentDialogId);
        _currentDialogId = DialogId.None;
        ShowNextDialog();
    }

    /// <summary>Forgets the queue and the suppressed kinds. No close action runs.</summary>
    public virtual void Clear()
    {
        Node.SetActive(false);
        _dialogQueue.Clear();
        _ignoredIds.Clear();
        _currentDialogId = DialogId.None;
        _onClose = null;
        onAllDialogsClosed?.Invoke();
    }

    protected virtual void FireCallback()
    {
        // The field is emptied before the call: an action that calls Show can then set the next
        // one without having it wiped, and one that calls Hide does not run twice.
        var onClose = _onClose;
        _onClose = null;
        onClose?.Invoke();
    }

    protected virtual void ShowNextDialog()
    {
        if (_dialogQueue.Count > 0) Show(_dialogQueue[0]);
        else onAllDialogsClosed?.Invoke();
    }
}
