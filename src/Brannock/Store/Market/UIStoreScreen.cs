using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>The market: one scrolling page of all the <see cref="StoreSection"/>s in its layout.</summary>
public sealed class UIStoreScreen : UIScreen<IScreenController>, IMenuScreen
{
    /// <summary>Seconds. Countdowns, prices and what a time skip pays change by themselves.</summary>
    private const float REFRESH_INTERVAL = 1;

    private ScrollView m_scroll = null!;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private CurrencyService m_currencyService = null!;

    private List<StoreSection> m_sections = [];
    private Tween? m_scrolling;
    private double m_nextRefresh;

    public ScrollView ScrollView => m_scroll;

    /// <summary>The widgets that are on sale now; also before the screen was first shown.</summary>
    public Dictionary<StoreItemCategory, List<UIStoreItem>> StoreItems
    {
        get
        {
            RefreshSections();
            return m_sections.SelectMany(static s => s.Items).GroupBy(static i => i.StoreItem.Category)
                .ToDictionary(static g => g.Key, static g => g.ToList());
        }
    }

    /// <summary>Makes the widgets while the loading screen still covers the town, so that the market opens at once.</summary>
    public void Prepare()
    {
        foreach (var section in m_sections.Where(static s => !s.IsDrawn)) section.Refresh();
    }

    /// <summary>Brings the category's section to the middle; nothing happens for one that is not shown.</summary>
    public void ScrollToCategory(StoreItemCategory category, float seconds)
    {
        if (m_sections.Find(s => s.Node.ActiveSelf && s.Categories.Contains(category)) is not { } section) return;
        m_scrolling?.Kill();
        var from = m_scroll.VerticalPosition;
        // Asked at every step, since a page that has just opened is not laid out yet
        void Step(float share) => m_scroll.VerticalPosition = float.Lerp(from, m_scroll.ScrollToCenter(section.Node), share);
        m_scrolling = Tween.Float(static () => 0, Step, 1, seconds).With(Ease.InOutSine).For(this);
    }

    protected override void OnInit() => m_sections = Node.GetAllInChildren<StoreSection>(withInactive: true);

    protected override void OnBeforeShow()
    {
        WhileShown(m_eventManager.Listen<CurrencyChangedEvent>(OnCurrencyChanged));
        WhileShown(SignalBus.Listen<OnSubscriptionChangedSignal>(RefreshSections));
        RefreshSections();
        m_scroll.VerticalPosition = 1;
    }

    protected override void OnRefresh() => RefreshSections();

    protected override void OnBeforeHide() => m_scrolling?.Kill();

    protected override void Update()
    {
        if (Time.RealNow >= m_nextRefresh) RefreshSections();
    }

    private void OnCurrencyChanged(CurrencyChangedEvent changed)
    {
        if (changed.entity != m_currencyService.IdleCurrency) m_nextRefresh = 0;
    }

    private void RefreshSections()
    {
        m_nextRefresh = Time.RealNow + REFRESH_INTERVAL;
        foreach (var section in m_sections) section.Node.SetActive(section.Refresh());
    }
}
