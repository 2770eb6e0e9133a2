/*
 * Runs the visible frame of the panel. DebugPanel calls Open, which shows either the question for
 * the code or the tab used last, and a complete code goes back to DebugPanel.Unlock, which opens
 * this view again or hides it. New lines of the log or journal only set a flag, and Update redraws
 * from it. OnDisable undoes the subscriptions, so a hidden view follows neither source.
 */
using Brannock.Analytics;

namespace Brannock.Debug;

/// <summary>The panel's frame: its tabs, the question for the entry code, and at the foot the newest line of the log.</summary>
public sealed class DebugPanelView : Component, IBackReceiver
{
    private const int CODE_LENGTH = 4, LONGEST_STATUS = 130;
    /// <summary>
    /// At most four refreshes a second, however many lines arrive in between.
    /// </summary>
    private const float REFRESH_SECONDS = 0.25f;

    private enum Tab { Options, Console, Journal, System }

    private Node m_body = null!;
    private Node m_lock = null!;
    private TextInput m_codeInput = null!;
    private List<Button> m_tabs = null!;
    private Button m_closeButton = null!;
    private DebugOptionList m_optionList = null!;
    private DebugLineList m_lineList = null!;
    private Label m_statusText = null!;

    [Inject] private DebugPanel m_panel = null!;
    [Inject] private DebugConsole m_console = null!;
    [Inject] private Lazy<AnalyticsJournal> m_journal = null!;

    private Tab m_tab;
    private bool m_hasNewLines;
    private double m_nextRefresh;
    private AnalyticsJournal? m_watchedJournal;

    public void Open()
    {
        Node.SetActive(true);
        m_body.SetActive(!m_panel.IsLocked);
        m_lock.SetActive(m_panel.IsLocked);
        m_codeInput.SetWithoutNotice("");
        if (m_panel.IsLocked) m_codeInput.Select();
        else Select(m_tab);
    }

    bool IBackReceiver.TakeBack()
    {
        // With the picker open, the first press closes only the picker and the next one hides the
        // panel. The key counts as taken either way.
        if (!m_optionList.ClosePicker()) m_panel.Hide();
        return true;
    }

    protected override void Awake()
    {
        foreach (var tab in Enum.GetValues<Tab>())
        {
            // The enum's value is the index into m_tabs, so the layout has to list its buttons in
            // the order of Tab, 0 to 3.
            m_tabs[(int)tab].Node.GetInChildren<Label>(withInactive: true)!.Text = tab.ToString();
            m_tabs[(int)tab].AddListener(() => Select(tab));
        }
        m_closeButton.AddListener(m_panel.Hide);
        m_codeInput.Validator = static (_, _, typed) => char.IsAsciiDigit(typed) ? typed : '\0';
        m_codeInput.Changed += code =>
        {
            // The fourth digit submits the code, without Enter or a button. A wrong code hides the
            // panel, and the next Open empties the input.
            if (code.Length == CODE_LENGTH) m_panel.Unlock(code);
        };
    }

    protected override void OnEnable()
    {
        m_console.Changed += OnNewLine;
        Loop.Scenes.Loaded += TakeBackKeyFirst;
        // Loaded tells only of later scenes, so the current one needs this call.
        TakeBackKeyFirst(null);
        Loop.Use<Pointers>().Exempt = Node;
    }

    protected override void OnDisable()
    {
        m_console.Changed -= OnNewLine;
        Loop.Scenes.Loaded -= TakeBackKeyFirst;
        Loop.Use<Focus>().RemoveBackReceiver(this);
        Loop.Use<Pointers>().Exempt = null;
        // Only the subscription ends here. m_tab is kept, and the next Open selects it and watches
        // the journal again if need be.
        Watch(null);
    }

    protected override void Update()
    {
        // While the code is asked for, the panel does not count as visible and nothing behind the
        // question is refreshed.
        if (!m_panel.IsVisible || Time.RealNow < m_nextRefresh) return;
        m_nextRefresh = Time.RealNow + REFRESH_SECONDS;
        if (m_tab == Tab.Options) m_optionList.Refresh();
        if (m_hasNewLines) ShowLines();
    }

    private void Select(Tab tab)
    {
        m_tab = tab;
        for (var i = 0; i < m_tabs.Count; i++) m_tabs[i].Selected = i == (int)tab;
        m_optionList.Node.SetActive(tab == Tab.Options);
        m_lineList.Node.SetActive(tab != Tab.Options);
        // The lazy journal is asked for only when its tab is selected, and leaving that tab ends
        // the subscription.
        Watch(tab == Tab.Journal ? m_journal.Value : null);
        ShowLines();
        // Only a change of tab scrolls to the top, so new lines do not move a reader who has
        // scrolled down.
        if (tab != Tab.Options) m_lineList.ScrollToTop();
    }

    private void ShowLines()
    {
        m_hasNewLines = false;
        // The status line is renewed on the options tab too, which is why this comes before the
        // return.
        var newest = m_console.Entries.Count > 0 ? DebugLine.Of(m_console.Entries[^1]) : DebugLine.Plain("");
        (m_statusText.Text, m_statusText.Color) = (newest.Shorten(LONGEST_STATUS), newest.Color);
        if (m_tab == Tab.Options) return;
        // The log and the journal are reversed so that the newest entries come first and the
        // list's limit cuts off the oldest. A journal record takes up to two lines, so 100 records
        // can fill the 200.
        m_lineList.Show(m_tab switch
        {
            Tab.Console => m_console.Entries.Reverse().Select(DebugLine.Of),
            Tab.Journal => m_journal.Value.Recent.Reverse().SelectMany(DebugLine.OfJournal),
            _ => m_panel.Information.Select(DebugLine.Plain),
        });
    }

    private void Watch(AnalyticsJournal? journal)
    {
        // The former journal is let go first, so selecting the same tab twice still leaves one
        // subscription.
        m_watchedJournal?.LineAdded -= OnNewLine;
        m_watchedJournal = journal;
        m_watchedJournal?.LineAdded += OnNewLine;
    }

    /// <summary>
    /// The text is not needed, since ShowLines reads the entries afresh.
    /// </summary>
    private void OnNewLine(string line) => m_hasNewLines = true;

    /// <summary>The newest receiver is asked first, and every scene brings new ones.</summary>
    private void TakeBackKeyFirst(Scene? scene) => Loop.Use<Focus>().AddBackReceiver(this);
}
