/*
 * Fills one reward or purchase screen from its controller, which brings the amounts, the texts and
 * what to do on confirm or cancel. OnInit measures the frame and wires the buttons once;
 * OnBeforeShow then sets up the whole screen, and a refresh runs it again. The screen gives and
 * takes nothing itself: a button calls the controller's callback and then hides the screen.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.Cards;

/// <summary>Several amounts as a row of cards, to be taken or to be paid for.</summary>
public sealed class GenericRewardScreen : UIScreen<GenericRewardScreenController>
{
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private CardView.Factory m_cardViewFactory = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private Label m_titleText = null!;
    private Label m_description = null!;
    private Label m_confirmButtonText = null!;
    private Node m_itemContainer = null!;
    private Button m_confirmButton = null!;
    private Button m_cancelButton = null!;
    private Node m_frame = null!;
    private ScrollView m_scroll = null!;
    private Picture m_currencyIcon = null!;

    /// <summary>
    /// The frame's height before OnBeforeShow first shortens it. Measuring it later would let the
    /// frame shrink again with each show.
    /// </summary>
    private float m_fullHeight;

    private IReadOnlyList<CurrencyAmount> Currencies => Controller.Currencies ?? [];

    protected override void OnInit()
    {
        m_fullHeight = m_frame.Rect!.SizeDelta.Y;
        m_confirmButton.AddListener(OnConfirmButton);
        m_cancelButton.AddListener(OnCancelButton);
    }

    protected override void OnBeforeShow()
    {
        m_titleText.Text = Controller.TitleKey;
        m_description.Text = Controller.DescriptionKey;
        m_cancelButton.Node.SetActive(Controller.OnCancelCallback is not null);
        m_confirmButton.Node.Need<ContinueKeys>().Enabled = Controller.OnCancelCallback is null;
        ShowPrice();
        m_scroll.Node.SetActive(Controller.Currencies is not null);
        // Without a list the row is hidden and the frame loses its height: a frame of 900 with a
        // row of 300 becomes 600, on a second show too. An empty list keeps the row's space.
        var unused = Controller.Currencies is null ? m_scroll.Node.Rect!.SizeDelta.Y : 0;
        m_frame.Rect!.SizeDelta = m_frame.Rect.SizeDelta with { Y = m_fullHeight - unused };
        m_scroll.Enabled = Currencies.Count > 1;
        // The screen is filled anew on each show and refresh, so the earlier cards have to go
        // first.
        m_itemContainer.DestroyChildren();
        foreach (var amount in Currencies)
        {
            // An amount whose currency is unknown gets no card, and the others still show.
            if (m_currencyManager.GetCurrency(amount.currencyId) is not { } currency) continue;
            var text = $"x{amount.currencyAmount.ToDisplayableString()}";
            m_cardViewFactory.Create(m_itemContainer, CardViewType.Medium, new(currency, false, text, CardViewColor.FORCE_COLOR));
        }
    }

    protected override void OnRefresh() => OnBeforeShow();

    private void ShowPrice()
    {
        // Without a currency id, or with one that isn't found, the button reads as a plain confirm
        // and Cost isn't shown.
        var currency = Controller.IconCurrencyId is { } id ? m_currencyManager.GetCurrency(id) : null;
        m_confirmButtonText.Text = currency is null ? m_i18N.Get("button.confirm") : Controller.Cost;
        m_currencyIcon.Node.SetActive(currency is not null);
        if (currency is not null) m_currencyIcon.Sprite = m_assetService.GetCurrencyIcon(currency.currencyData);
    }

    private void OnConfirmButton()
    {
        // The callback comes first, so what it pays out is already given when the amounts fly from
        // the button to their counters.
        Controller.OnConfirmCallback?.Invoke();
        if (Controller.ExplodeOnHide)
            foreach (var amount in Currencies)
                m_explosionService.DoCurrencyExplosion(
                    amount.currencyId, m_confirmButton.Node.Rect!.World.Center, amount.currencyAmount, fromWorldPosition: false,
                    holdsCounter: false);
        Hide();
    }

    private void OnCancelButton()
    {
        Controller.OnCancelCallback?.Invoke();
        Hide();
    }
}
