/*
 * Presents one offer at a time on a panel created from a template's layout. OnBeforeShow listens
 * for the end of offers and then refreshes; OnRefresh hides the former panel, finds or creates the
 * right one and hands it the controller. Created panels stay in a dictionary under their layout
 * for later use.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>Shows an offer on the panel that its resource names, until the offer ends. Offers with one template share a panel.</summary>
public sealed class SpecialOfferContainerScreen : UIScreen<SpecialOfferScreenController>
{
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private readonly Dictionary<string, SpecialOfferPanel> m_panels = [];
    private SpecialOfferPanel? m_currentPanel;

    public string SpecialOfferId => m_currentPanel?.Controller?.SpecialOfferId ?? "";

    protected override void OnBeforeShow()
    {
        WhileShown(m_eventManager.Listen<SpecialOfferEndedEvent>(OnOfferEnded));
        OnRefresh();
    }

    protected override void OnRefresh()
    {
        // Hidden before the lookup, so the former offer doesn't stay in view when no template is
        // found.
        m_currentPanel?.Node.SetActive(false);
        m_currentPanel = FindPanel();
        if (m_currentPanel is null)
        {
            m_floatingText.Create(new FloatingData(m_i18N.GetOrDefault(
                "floating_text.special_offer_open_failed", "Can't open the Special Offer. Please, contact the support.")));
            // A screen can't hide before it is there
            Coroutiner.WaitOneFrame(HideImmediate);
            return;
        }
        // The controller goes in before the node is activated, so a reused panel doesn't come up
        // with the former offer's texts.
        m_currentPanel.SetController(Controller, isFullLayout: true);
        m_currentPanel.Node.SetActive(true);
    }

    private SpecialOfferPanel? FindPanel()
    {
        if ((ObjectTemplate?)m_assetService.GetSpecialOffer(Controller.SpecialOfferResource) is not { } template) return null;
        if (m_panels.TryGetValue(template.Layout, out var known)) return known;
        return m_panels[template.Layout] = m_instantiator.CreateLayout<SpecialOfferPanel>(template.Layout, Node.Find("Panels"));
    }

    private void OnOfferEnded(SpecialOfferEndedEvent ended)
    {
        // The event arrives for other offers too; their end leaves this screen open.
        if (ended.specialOffer.staticDataId == Controller.SpecialOfferId) Hide();
    }
}
