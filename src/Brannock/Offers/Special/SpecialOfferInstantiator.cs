/*
 * Keeps the HUD's offer buttons in step with the running offers that have an end. Awake adds those
 * already active; after that, started and ended events add, reuse or retire buttons, and each such
 * change finishes in RefreshButtonsState, which sets visibility, scrolling, particles and lines.
 * The list and the order of the nodes must match, so both are changed together.
 */
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Offers;

/// <summary>The HUD's column of running offers, the newest on top. More than two of them scroll.</summary>
public sealed class SpecialOfferInstantiator : Component, IGameScenePart
{
    private const string MAX_OFFERS_ON_HUD_KEY = "max_offers_on_hud";
    private const int IN_SIGHT = 2;
    /// <summary>
    /// The scroll position runs from 0 at the bottom to 1 at the top; within 0.05 of an edge counts
    /// as being there.
    /// </summary>
    private const float END_MARGIN = 0.05f;

    private ScrollView m_scrollRect = null!;
    private Node m_topLine = null!, m_bottomLine = null!;
    private Node m_topParticleSystem = null!, m_middleParticleSystem = null!, m_bottomParticleSystem = null!;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private Lazy<OfferCollection> m_offers = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private ISettingsReader m_settings = null!;

    private readonly List<UISpecialOfferButton> m_specialOfferButtons = [];
    /// <summary>Below 0: no limit.</summary>
    private int m_maxOffersOnHud;

    /// <summary>From the top; those of ended offers wait inactive at the end.</summary>
    public IReadOnlyList<UISpecialOfferButton> SpecialOfferButtons => m_specialOfferButtons;

    void IGameScenePart.Build(GameRoots roots) => roots.Hud.AddChild(Node, 0);

    protected override void Awake()
    {
        m_maxOffersOnHud = m_settings.Get(MAX_OFFERS_ON_HUD_KEY, -1);
        // The earliest start comes first and each offer is put on top, so starts at 10, 20 and 30
        // stand as 30, 20, 10 from the top.
        foreach (var offer in m_offers.Value.ActiveFinite) AddNewSpecialOffer(offer);
        UntilDestroyed(m_eventManager.Listen<SpecialOfferStartedEvent>(started => AddNewSpecialOffer(started.specialOffer)));
        UntilDestroyed(m_eventManager.Listen<SpecialOfferEndedEvent>(OnSpecialOfferEnded));
        m_scrollRect.Moved += _ => UpdateLines();
        RefreshButtonsState();
    }

    private void AddNewSpecialOffer(ISpecialOffer offer)
    {
        if (offer is not { isActive: true, isFinite: true } || TakeButtonFor(offer) is not { } button) return;
        m_specialOfferButtons.Remove(button);
        m_specialOfferButtons.Insert(0, button);
        button.Node.Name = offer.staticDataId + "_button";
        button.Node.SetAsFirst();
        button.Node.SetActive(true);
        m_scrollRect.Node.SetActive(true);
        // Must precede the refresh, which reads the offer of each button in the list.
        button.SetSpecialOffer(offer);
        RefreshButtonsState();
    }

    /// <summary>The offer's own, a new one, or at the limit the bottom one.</summary>
    private UISpecialOfferButton? TakeButtonFor(ISpecialOffer offer)
    {
        if (m_specialOfferButtons.Find(b => b.SpecialOffer == offer) is { } own) return own;
        // At a limit of 2 with two buttons the last one is handed over: an ended offer's if there
        // is one, else that of the running offer added longest ago. At a limit of 0 the list is
        // empty, so null comes back and no button appears.
        if (m_maxOffersOnHud >= 0 && m_specialOfferButtons.Count >= m_maxOffersOnHud) return m_specialOfferButtons.LastOrDefault();
        ObjectTemplate? template = m_assetService.GetSpecialOfferButton();
        return template is null ? null : m_instantiator.CreateLayout<UISpecialOfferButton>(template.Layout, m_scrollRect.Content);
    }

    private void OnSpecialOfferEnded(SpecialOfferEndedEvent ended)
    {
        // Passes over an offer without a button here, such as an endless one or one whose button
        // was taken at the limit.
        if (m_specialOfferButtons.Find(b => b.SpecialOffer == ended.specialOffer) is not { } button) return;
        button.Node.SetAsLast();
        m_specialOfferButtons.Remove(button);
        m_specialOfferButtons.Add(button);
        RefreshButtonsState();
    }

    private void RefreshButtonsState()
    {
        foreach (var button in m_specialOfferButtons) button.Node.SetActive(button.SpecialOffer!.isActive);
        // Two visible buttons light the bottom and middle particles and don't scroll; a third adds
        // the top particles and turns scrolling on.
        var visible = m_specialOfferButtons.Count(static b => b.Node.ActiveSelf);
        m_scrollRect.Node.SetActive(visible > 0);
        m_scrollRect.Vertical = visible > IN_SIGHT;
        m_bottomParticleSystem.SetActive(visible > 0);
        m_middleParticleSystem.SetActive(visible > 1);
        m_topParticleSystem.SetActive(visible > IN_SIGHT);
        UpdateLines();
        if (visible > 0) Coroutiner.WaitOneFrame(ScrollToTop);
    }

    private void ScrollToTop()
    {
        m_scrollRect.VerticalPosition = 1;
        UpdateLines();
    }

    /// <summary>A line shows on each side on which there is more.</summary>
    private void UpdateLines()
    {
        m_topLine.SetActive(m_scrollRect.Vertical && m_scrollRect.VerticalPosition < 1 - END_MARGIN);
        m_bottomLine.SetActive(m_scrollRect.Vertical && m_scrollRect.VerticalPosition > END_MARGIN);
    }
}
