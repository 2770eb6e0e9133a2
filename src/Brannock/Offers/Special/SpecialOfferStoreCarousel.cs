/*
 * Shows the running offers as pages on at most four banners, which act as a window onto the longer
 * list in m_offers. Start subscribes to offers that begin or end, fills the list and calls
 * Refresh, which lays out banners and guide points and returns to page 0. A page change goes
 * through OnSwipe, which moves the window if needed, hands the base class a banner index and lets
 * ShowOffer fill the banners. Pages and m_currentItemIndex count offers while m_itemsSize counts
 * banners; m_firstOfferIndex converts between the two.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Pages through the running offers that have an end. Four banners serve any number: the one left behind moves ahead.</summary>
public sealed class SpecialOfferStoreCarousel : BaseCarouselScrollView
{
    private const string DELAY_TO_START_AUTO_SWIPE_KEY = "delay_to_start_auto_swipe", DELAY_AUTO_SWIPE_KEY = "delay_auto_swipe";
    private const string USE_AUTO_SWIPE_KEY = "use_auto_swipe", GUIDE_POINT_LAYOUT = "parts/offers/GuidePoint";
    private const int MOST_BANNERS = 4;

    private Node m_guidePointsContainer = null!;

    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private OfferCollection m_collection = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private SpecialOfferScreenController.Factory m_controllerFactory = null!;

    private readonly List<SpecialOfferScreenController> m_offers = [];
    /// <summary>
    /// Kept in the same order as the nodes' siblings, because ShowOffer and the scroll positions
    /// both find a banner by its index.
    /// </summary>
    private readonly List<SpecialOfferStoreCarouselItem> m_banners = [];
    private readonly List<SpecialOfferStoreGuidePoint> m_guidePoints = [];
    /// <summary>The offer on the first banner.</summary>
    private int m_firstOfferIndex;

    private int BannerIndex => m_currentItemIndex - m_firstOfferIndex;
    private int LastBannerIndex => m_itemsSize.Length - 1;

    protected override void Start()
    {
        UntilDestroyed(m_eventManager.Listen<SpecialOfferStartedEvent>(started => OnOfferChanged(started.specialOffer)));
        UntilDestroyed(m_eventManager.Listen<SpecialOfferEndedEvent>(ended => OnOfferChanged(ended.specialOffer)));
        m_delayToStartSwipe = m_settings.Get(DELAY_TO_START_AUTO_SWIPE_KEY, 6f);
        m_delayAutoSwipe = m_settings.Get(DELAY_AUTO_SWIPE_KEY, 3f);
        m_offers.AddRange(m_collection.ActiveFinite.Select(m_controllerFactory.Create));
        Refresh();
    }

    /// <summary>The banners have their places a frame later.</summary>
    protected override void OnEnable() => Coroutiner.WaitOneFrame(() =>
    {
        if (m_isInitialized && !m_isSwipping) SetScrollBarValue(m_itemsSize[BannerIndex]);
    });

    /// <summary>A swipe beyond either end glides back to the offer that it started from.</summary>
    protected override void SwipeTo(int page) => OnSwipe(Math.Clamp(page, 0, m_lastItemIndex));

    /// <param name="page">The index of an offer.</param>
    protected override void OnSwipe(int page)
    {
        // A page change still under way is stopped first, since the banners and the scroll
        // position may shift beneath it.
        m_pageChange?.Stop();
        MoveBannersAround(page);
        base.OnSwipe(page - m_firstOfferIndex);
        ShowOffer(page);
    }

    private void OnOfferChanged(ISpecialOffer offer)
    {
        // An offer already listed is removed and, if it still runs, put back in front with a new
        // controller, so a repeated start event makes no duplicate. Offers without end are not
        // added.
        var isListed = offer is { isActive: true, isFinite: true };
        if (m_offers.RemoveAll(shown => shown.SpecialOffer == offer) == 0 && !isListed) return;
        if (isListed) m_offers.Insert(0, m_controllerFactory.Create(offer));
        Refresh();
    }

    /// <summary>Sets up banners and guide points for the offers, and returns to the first.</summary>
    private void Refresh()
    {
        m_isInitialized = m_offers.Count > 0;
        if (!m_isInitialized) return;
        var count = Math.Min(m_offers.Count, MOST_BANNERS);
        // Scroll positions from 0 to 1, one per banner: four banners give 0, 1/3, 2/3 and 1. The
        // lower bound of 1 on the divisor keeps a single banner at 0 instead of dividing by zero.
        m_itemsSize = [.. Enumerable.Range(0, count).Select(place => place / MathF.Max(1, count - 1))];
        CanAutoSwipping = m_useAutoSwipping = count > 1 && m_settings.Get(USE_AUTO_SWIPE_KEY, true);
        (m_firstOfferIndex, m_lastItemIndex) = (0, m_offers.Count - 1);
        Provide(m_banners, count, ((ObjectTemplate?)m_assetService.GetCarouselItem())!.Layout, m_scrollView.Content);
        Provide(m_guidePoints, m_offers.Count, GUIDE_POINT_LAYOUT, m_guidePointsContainer);
        m_guidePointsContainer.SetActive(m_offers.Count > 1);
        // An inactive carousel only gets its contents; OnEnable sets the scroll position once it
        // is shown.
        if (Node.ActiveInTree) OnSwipe(0);
        else ShowOffer(0);
    }

    /// <summary>Makes that many active, creating those that are missing.</summary>
    private void Provide<T>(List<T> parts, int count, string layout, Node parent) where T : Component
    {
        while (parts.Count < count) parts.Add(m_instantiator.CreateLayout<T>(layout, parent));
        // Surplus parts are switched off rather than destroyed, so they serve again when the count
        // grows.
        for (var i = 0; i < parts.Count; i++) parts[i].Node.SetActive(i < count);
    }

    /// <summary>Keeps a banner on each side of the offer that comes; the view shifts with the banners, so nothing jumps.</summary>
    private void MoveBannersAround(int page)
    {
        // With six offers, page 3 is on the last of the banners for offers 0 to 3, so the first
        // banner moves behind it and the window becomes 1 to 4. Going back to page 1 then reverses
        // this. Page 0 just resets the window and ShowOffer refills it. Up to four offers never
        // recycle, as the window already covers them all.
        if (page == 0) m_firstOfferIndex = 0;
        else if (page == m_firstOfferIndex) Recycle(from: LastBannerIndex, to: 0);
        else if (page < m_lastItemIndex && page == m_firstOfferIndex + LastBannerIndex) Recycle(from: 0, to: LastBannerIndex);
    }

    private void Recycle(int from, int to)
    {
        var (banner, step) = (m_banners[from], Math.Sign(to - from));
        m_banners.RemoveAt(from);
        m_banners.Insert(to, banner);
        banner.Node.SiblingIndex = to;
        m_firstOfferIndex += step;
        // One banner's move shifts the content by one step, 1/3 with four banners, so the view
        // shifts equally the other way.
        SetScrollBarValue(m_scrollView.HorizontalPosition - ((float)step / LastBannerIndex));
    }

    private void ShowOffer(int page)
    {
        m_currentItemIndex = page;
        for (var i = 0; i <= LastBannerIndex; i++)
        {
            // Banners that kept their controller return at once, so after a recycle only the moved
            // one is filled again.
            m_banners[i].SetupSpecialOffer(this, m_offers[m_firstOfferIndex + i]);
            m_banners[i].CanUpdateTimer(i == BannerIndex);
        }
        for (var i = 0; i < m_guidePoints.Count; i++) m_guidePoints[i].SetSelected(i == page);
    }
}
