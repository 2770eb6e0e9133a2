/*
 * Fills one view from a card and one of its modifiers. SetData switches between two containers by
 * the card's obtained flag: a missing card gets only the costume view, while an obtained one gets
 * its card, bonus and name and is stored for the tap. Awake wires the button to Click, which opens
 * the upgrade screen for the stored card.
 */
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>One neighbour's bonus for a business. A tap leads to where the card is raised.</summary>
public sealed class CharacterBonusView : Component
{
    private Button m_button = null!;
    private Label m_characterNameText = null!;
    private CardView m_cardView = null!;
    private GeneratorBonusItem m_bonus = null!;
    private Node m_availableContainer = null!;
    private Node m_unavailableContainer = null!;
    private CostumeView m_costumeView = null!;
    private string m_clickSound = "";

    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private ILoaderService m_loaderService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private Instantiator m_instantiator = null!;

    /// <summary>
    /// Null until SetData meets an obtained card or a caller sets one; Click returns without a
    /// sound while it is null.
    /// </summary>
    private IUpgradeableCurrency? m_upgradeableCurrency;

    /// <param name="isCostume">The bonus is shown in percent.</param>
    public void SetData(CardViewData cardViewData, IModifierData modifierData, int level, bool isCostume)
    {
        // Throws when the view data holds a currency that can't be upgraded, so callers must pass
        // only cards that can.
        var card = (IUpgradeableCurrency)cardViewData.Currency;
        m_availableContainer.SetActive(card.obtained);
        m_unavailableContainer.SetActive(!card.obtained);
        if (!card.obtained)
        {
            // The character is looked up by the card's static data id; when none is found, the
            // costume view isn't touched.
            if (m_loaderService.FindCharacter(card.staticDataId) is { } character) m_costumeView.SetData(new(character, card));
            return;
        }
        m_cardView.SetData(cardViewData);
        m_bonus.SetGeneratorInfo(modifierData, level, isCostume);
        m_characterNameText.Text = m_i18N.GetCurrencyName(card.currencyData);
        SetUpgradeableCurrency(card);
    }

    public void SetUpgradeableCurrency(IUpgradeableCurrency upgradeableCurrency) => m_upgradeableCurrency = upgradeableCurrency;

    public void Click()
    {
        if (m_upgradeableCurrency is not { } card) return;
        m_audioManager.PostEvent(m_clickSound);
        m_screenManager.GetScreen<UpgradeCharacterScreen>().Show(m_instantiator.Create<UpgradeCharacterScreenController>(card));
    }

    protected override void Awake() => m_button.AddListener(Click);
}
