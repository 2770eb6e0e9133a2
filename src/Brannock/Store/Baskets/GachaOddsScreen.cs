/*
 * Shows the odds of one basket as a list. OnBeforeShow takes the chances from GachaOdds, writes
 * the title and the summary of contents, and creates one GachaOddsRow per card, which fills in its
 * own icon, name, rarity and percentage.
 */
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

public sealed record GachaOddsScreenController(string BasketName, GachaOdds Odds) : IScreenController;

/// <summary>Lists every card that a basket can hold now, with its chance in one draw.</summary>
public sealed class GachaOddsScreen : UIScreen<GachaOddsScreenController>
{
    private const string ROW_LAYOUT = "parts/store/OddsRow";

    private Label m_titleText = null!;
    private Label m_contentsText = null!;
    private Node m_content = null!;
    private Node m_emptyText = null!;
    private ScrollView m_scroll = null!;

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    protected override void OnBeforeShow()
    {
        var (odds, chances) = (Controller.Odds, Controller.Odds.GetChances());
        // This counts the card draws of the basket, not the different cards: 3 draws can go with a
        // list of 20 rows.
        var cards = m_i18N.Get("screen.gacha_odds.cards", $"{odds.CardCount}");
        m_titleText.Text = Controller.BasketName;
        m_contentsText.Text = string.Join(", ", odds.Extras.Select(Describe).Prepend(cards));
        m_emptyText.SetActive(chances.Length == 0);
        // Rows of an earlier showing would otherwise stay beside the new ones.
        m_content.DestroyChildren();
        foreach (var (cardId, percent) in chances)
            m_instantiator.CreateLayout<GachaOddsRow>(ROW_LAYOUT, m_content)
                .Show(m_currencyManager.GetCurrency(cardId)!.currencyData, percent);
        m_scroll.VerticalPosition = 1;
    }

    private string Describe(CurrencyRewardData extra)
    {
        var name = m_i18N.GetCurrencyName(m_currencyManager.GetCurrency(extra.currencyId)!.currencyData);
        // A fixed amount of 5 reads as 5 and the name, a range from 5 to 10 as 5-10 and the name.
        return extra.min == extra.max ? $"{extra.min} {name}" : $"{extra.min}-{extra.max} {name}";
    }
}

public sealed class GachaOddsRow : Component
{
    private Picture m_icon = null!;
    private Label m_nameText = null!;
    private Label m_rarityText = null!;
    private Label m_chanceText = null!;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    public void Show(ICurrencyData card, decimal percent)
    {
        m_icon.Sprite = m_assetService.GetCurrencyIcon(card);
        m_nameText.Text = m_i18N.GetCurrencyName(card);
        m_rarityText.Text = m_i18N.Get($"rarity.{card.rarityId}.name");
        // GetChances rounds to tenths in such a way that they add up to 100; the format shows just
        // that digit, so 5 becomes 5.0.
        m_chanceText.Text = $"{percent:0.0}%";
    }
}
