/*
 * Fills the trade screen from its controller before it is shown and passes the player's answer
 * back through the controller's callbacks. OnInit wires the buttons, and OnBeforeShow then reads
 * the offer and decides which buttons can be used. The screen moves no currency itself: what an
 * answer does lies in its callback, and a null callback is skipped.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>Shows the stall's offer with three answers: no, swap, and swap for more with Pearls. Closing it keeps the offer.</summary>
public sealed class TradeScreen : UIScreen<TradeScreenController>
{
    private Button m_cancelButton = null!;
    private MultiColorButton m_tradeButton = null!;
    private MultiColorButton m_premiumButton = null!;
    private Label m_costText = null!;
    private Label m_multiplierText = null!;
    private UITradeObject m_input = null!;
    private UITradeObject m_output = null!;
    private string m_confirmSound = "";

    [Inject] private TradeManager m_tradeManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    protected override void OnInit()
    {
        m_cancelButton.AddListener(OnCancel);
        m_tradeButton.SetListener(OnTrade);
        // Looks up the callback at the click, so the button follows the controller that the screen
        // has at that moment.
        m_premiumButton.SetListener(() => Confirm(Controller.OnPremiumCallback));
    }

    protected override void OnBeforeShow()
    {
        var (input, output) = (Controller.Trade.inputCurrencyAmount, Controller.Trade.outputCurrencyAmount);
        m_costText.Text = Controller.HardCurrencyCost.ToString(CultureInfo.CurrentCulture);
        m_multiplierText.Text = m_i18N.Get("button.multiple_rewards", Controller.Multiplier.ToString(CultureInfo.CurrentCulture));
        m_input.SetData(input.currencyId, input.currencyAmount);
        m_output.SetData(output.currencyId, output.currencyAmount);
        foreach (var button in (ReadOnlySpan<MultiColorButton>)[m_tradeButton, m_premiumButton])
        {
            if (m_tradeManager.TradeCanStillBeDone) button.SetBase();
            else button.SetDisabled();
        }
        // Offers the Pearl answer when cost and multiplier are both at least 1 and the output
        // isn't the hard currency itself: cost 5 with multiplier 2 shows it, cost 0 hides it.
        m_premiumButton.Node.SetActive(
            Controller is { HardCurrencyCost: >= 1, Multiplier: >= 1 } && output.currencyId != TivraExtensions.HARD_CURRENCY_ID);
    }

    private void OnCancel()
    {
        Controller.OnCancelCallback?.Invoke();
        Hide();
    }

    private void OnTrade()
    {
        Confirm(Controller.OnTradeCallback);
        Hide();
    }

    private void Confirm(Action? callback)
    {
        callback?.Invoke();
        m_audioManager.PostEvent(m_confirmSound);
    }
}
