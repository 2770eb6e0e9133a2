/*
 * Shows the player the outcome of the tickling, either a basket with a prize or only the sun.
 * BossFightManager passes EndBossFight as the callback for hiding, so closing this screen is what
 * moves the story on.
 */
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>Follows the tickling: the sun is out, with a picture of what the cloud has left.</summary>
public sealed class AscensionBonusScreen : UIScreen<IScreenController>
{
    private const string DESCRIPTION_KEY = "screen.ascension_bonus.description", NO_PRIZE_KEY = "screen.ascension_bonus.no_prize";

    private Label m_descriptionText = null!;
    private Picture m_basket = null!;
    private Node m_prizeIcon = null!;
    private Node m_sun = null!;
    private Button m_confirmButton = null!;

    [Inject] private CloudPrize m_prize = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    protected override void OnInit()
    {
        // IsEmpty settles everything here: prize icon and basket appear together, and the sun only
        // without them.
        m_descriptionText.Text = m_i18N.Get(m_prize.IsEmpty ? NO_PRIZE_KEY : DESCRIPTION_KEY);
        m_prizeIcon.SetActive(!m_prize.IsEmpty);
        m_basket.Node.SetActive(!m_prize.IsEmpty);
        m_basket.Sprite = m_prize.Basket;
        m_sun.SetActive(m_prize.IsEmpty);
        m_confirmButton.AddListener(Hide);
    }
}
