/*
 * Shows one offer as a button with icon, discount and countdown. SetSpecialOffer creates the
 * controller that the tap handler and Update then use; until it is called, both do nothing.
 */
using Brannock.App;
using Brannock.Content;

namespace Brannock.Offers;

/// <summary>An offer in the HUD's column: it slides in, counts down and opens the offer.</summary>
public sealed class UISpecialOfferButton : Component
{
    private Button m_offerButton = null!;
    private Label m_timerText = null!;
    private Label m_percentageText = null!;
    private Picture m_icon = null!;

    [Inject] private SpecialOfferScreenController.Factory m_controllerFactory = null!;
    [Inject] private AssetService m_assetService = null!;

    private SpecialOfferScreenController? m_controller;
    /// <summary>
    /// The seconds last written to the label; -1 means none yet, so a newly set offer gets its time
    /// at the next Update.
    /// </summary>
    private long m_shownSeconds = -1;

    public ISpecialOffer? SpecialOffer => m_controller?.SpecialOffer;
    public Button Button => m_offerButton;

    public void SetSpecialOffer(ISpecialOffer offer)
    {
        (m_controller, m_shownSeconds) = (m_controllerFactory.Create(offer), -1);
        m_percentageText.Text = m_controller.DiscountText;
        m_icon.Sprite =
            m_assetService.GetSpecialOfferIcon(offer.specialOfferData.buttonResource, offer.specialOfferData.associatedCharacterId);
        AnimateSpecialOfferButton();
    }

    public void AnimateSpecialOfferButton() => m_offerButton.Node.Need<ClipPlayer>().Trigger("Show");

    protected override void Awake() => m_offerButton.AddListener(() => m_controller?.TryOpen());

    protected override void Update()
    {
        if (m_controller is null) return;
        var seconds = m_controller.TimeRemaining.ToShownSeconds();
        // Update runs every frame, but the text is formatted and assigned only when the shown
        // second changes.
        if (seconds == m_shownSeconds) return;
        m_shownSeconds = seconds;
        m_timerText.Text = m_controller.TimeRemaining.ToDisplayableDateTime();
    }
}
