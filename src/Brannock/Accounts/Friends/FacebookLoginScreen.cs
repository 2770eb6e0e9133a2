/*
 * Shows the amount and icon it is given and reports the player's choice once it is hidden. The
 * button only notes the yes and hides the screen; OnAfterHide then calls Confirm or Cancel, so
 * whatever follows starts with this screen out of the way.
 */
using Brannock.App;
using Brannock.Ui;

namespace Brannock.Accounts;

public sealed record FacebookLoginScreenController(double CurrencyAmount, Sprite? CurrencyIcon, Action? Cancel, Action? Confirm)
    : IScreenController;

/// <summary>Offers the gift for the first friends login. However else it closes, that is a no.</summary>
public sealed class FacebookLoginScreen : UIScreen<FacebookLoginScreenController>
{
    private Picture m_currencyImage = null!;
    private Label m_currencyAmount = null!;
    private Button m_loginButton = null!;

    private bool m_isConfirmed;

    protected override void OnInit() => m_loginButton.AddListener(() =>
    {
        m_isConfirmed = true;
        Hide();
    });

    protected override void OnBeforeShow()
    {
        // A yes from an earlier showing must not count for this one.
        m_isConfirmed = false;
        m_currencyImage.Sprite = Controller.CurrencyIcon;
        m_currencyAmount.Text = "x" + Controller.CurrencyAmount.ToDisplayableStringFloor();
    }

    protected override void OnAfterHide() => (m_isConfirmed ? Controller.Confirm : Controller.Cancel)?.Invoke();
}
