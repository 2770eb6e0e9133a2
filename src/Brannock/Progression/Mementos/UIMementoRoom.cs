/*
 * Drives one pantry room through two states, browsing its pages and looking at one focused jar.
 * OnEnable draws the current page and clears the focus; the page arrows go through MoveRoom to
 * ShowPage. A tapped jar, the overlay, the unfocus button and the navigation buttons meet in
 * SetFocusedObject, which switches the widgets between the states and tells the enclosing
 * UIMementoScreen. From the focused state, Replay hands the jar's stage to the memento controller.
 */
using System.Globalization;
using Brannock.Analytics;
using Brannock.Content;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>A room of the pantry: one page of jars at a time, and for the focused jar its name and the button that replays it.</summary>
public sealed class UIMementoRoom : Component
{
    private const string MEMENTOS_PROGRESS_KEY = "screen.mementos.progress_text";
    private const string ANALYTICS_TAPPED = "memento_tapped", ANALYTICS_WATCHED = "memento_watched";
    private const string ARROW_SOUND = "Play_ui_arrow";

    private string m_titleRoomLocalizationKey = "";
    private Node m_pages = null!;
    private Node m_topBar = null!;
    private Label m_roomTitle = null!;
    private Slider m_progress = null!;
    private Label m_progressText = null!;
    private MementoRoomArrow m_leftRoomArrow = null!;
    private MementoRoomArrow m_rightRoomArrow = null!;
    private Node m_overlay = null!;
    private Node m_onFocusContainer = null!;
    private Button m_unfocusButton = null!;
    private Label m_objectTitle = null!;
    private Picture m_navigationImage = null!;
    private Label m_navigationTitle = null!;
    private Button m_navigationLeftButton = null!;
    private Button m_navigationRightButton = null!;
    private Button m_viewButton = null!;
    private Node m_lockedContainer = null!;
    private Label m_unlockText = null!;

    [Inject] private IMementoController m_mementoController = null!;
    [Inject] private IAnalyticsManager m_analyticsManager = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private AudioManager m_audioManager = null!;

    private List<MementoRoom> m_rooms = [];
    /// <summary>
    /// Index into m_rooms, which are the pages of this one room; it survives disabling, so the room
    /// reopens on the same page.
    /// </summary>
    private int m_currentRoomIndex;

    public UIMementoObject? FocusedObject { get; private set; }

    /// <summary>
    /// Show has already removed the jars without art from this list, so the counts and the
    /// navigation cover the visible ones.
    /// </summary>
    private List<UIMementoObject> Mementos => m_rooms[m_currentRoomIndex].UiMementoObjectCollection;

    public void SetFocusedObject(UIMementoObject? memento)
    {
        // The old jar gives up its focus before the new one takes it, so that no two jars stand
        // above the overlay together.
        FocusedObject?.SetFocused(false);
        FocusedObject = memento;
        var isFocused = memento is not null;
        m_topBar.SetActive(!isFocused);
        m_leftRoomArrow.Node.SetActive(!isFocused && m_rooms.Count > 1);
        m_rightRoomArrow.Node.SetActive(!isFocused && m_rooms.Count > 1);
        m_overlay.SetActive(isFocused);
        m_onFocusContainer.SetActive(isFocused);
        Node.GetInParents<UIMementoScreen>()!.SetFocusedObject(memento);
        if (memento is not null) ShowFocus(memento);
    }

    protected override void Awake()
    {
        // Inactive pages must be included, since ShowPage keeps all but one switched off.
        m_rooms = m_pages.GetAllInChildren<MementoRoom>(withInactive: true);
        m_leftRoomArrow.Button.AddListener(() => MoveRoom(-1));
        m_rightRoomArrow.Button.AddListener(() => MoveRoom(1));
        m_navigationLeftButton.AddListener(() => Navigate(-1));
        m_navigationRightButton.AddListener(() => Navigate(1));
        m_unfocusButton.AddListener(() => SetFocusedObject(null));
        m_viewButton.AddListener(Replay);
    }

    /// <summary>
    /// Needs the page list from Awake, with at least one page in it. Redrawing on each enable picks
    /// up jars won in the meantime.
    /// </summary>
    protected override void OnEnable()
    {
        ShowPage();
        SetFocusedObject(null);
    }

    private void MoveRoom(int step)
    {
        // Clamped, so a step beyond the first or last page stays where it is.
        m_currentRoomIndex = Math.Clamp(m_currentRoomIndex + step, 0, m_rooms.Count - 1);
        ShowPage();
        m_rooms[m_currentRoomIndex].PlayShowTween();
    }

    private void ShowPage()
    {
        foreach (var page in m_rooms) page.Node.SetActive(false);
        m_rooms[m_currentRoomIndex].Show();
        // Of three pages, the first pulses the right arrow, the second both and the third the left
        // one.
        m_leftRoomArrow.SetAnimation(m_currentRoomIndex > 0);
        m_rightRoomArrow.SetAnimation(m_currentRoomIndex < m_rooms.Count - 1);
        var title = m_i18N.Get(m_titleRoomLocalizationKey);
        m_roomTitle.Text = m_rooms.Count > 1 ? $"{title} {Text(m_currentRoomIndex + 1)}/{Text(m_rooms.Count)}" : title;
        var won = Mementos.Count(static memento => memento.IsAvailable());
        m_progressText.Text = m_i18N.Get(MEMENTOS_PROGRESS_KEY, Text(won), Text(Mementos.Count));
        // 3 jars won of 4 give 0.75. The lower bound of 1 turns an empty page into 0 instead of
        // dividing zero by zero.
        m_progress.Value = (float)won / Math.Max(1, Mementos.Count);
    }

    private void ShowFocus(UIMementoObject memento)
    {
        var (isAvailable, stageName) = (memento.IsAvailable(), m_i18N.Get($"stage.{memento.StageId}.name"));
        memento.SetFocused(true);
        m_objectTitle.Text = m_i18N.Get(MementoCollection.TitleKey(memento.StageId));
        // Reuses the sprite chosen by ShowArt, so a locked jar appears in its locked form here
        // too.
        m_navigationImage.Sprite = memento.Image.Sprite;
        m_navigationTitle.Text = stageName;
        m_unlockText.Text = m_i18N.Get("unlock_at_season", stageName);
        m_viewButton.Node.SetActive(isAvailable);
        m_lockedContainer.SetActive(!isAvailable);
        m_analyticsManager.SendMementoInfoEvent(ANALYTICS_TAPPED, memento.StageId, m_content.currentStageIndex);
    }

    private void Navigate(int step)
    {
        if (FocusedObject is null) return;
        // Wraps around at both ends. The count is added because a remainder in C# can be negative:
        // with 4 jars, a step of -1 from index 0 gives (0 - 1 + 4) % 4 = 3.
        SetFocusedObject(Mementos[(Mementos.IndexOf(FocusedObject) + step + Mementos.Count) % Mementos.Count]);
        m_audioManager.PostEvent(ARROW_SOUND);
    }

    private void Replay()
    {
        // The jar is kept in a local, since the next line sets FocusedObject to null while its
        // stage id is still needed for the replay and the analytics.
        if (FocusedObject is not { } memento) return;
        SetFocusedObject(null);
        m_mementoController.PlayMemento(memento.StageId);
        m_analyticsManager.SendMementoInfoEvent(ANALYTICS_WATCHED, memento.StageId, m_content.currentStageIndex);
    }

    private static string Text(int number) => number.ToString(CultureInfo.CurrentCulture);
}
