/*
 * Shows an amount being added to a previous value, with the total counting up. The controller
 * works out the total once, and the screen tweens from the previous value to it, passing each step
 * through Count. The button that hides the screen appears only when the count is complete, and
 * hiding runs the controller's callback.
 */
using System.Globalization;
using Brannock.App;

namespace Brannock.Ui;

public sealed class SumsScreenController(double previousValue, double valueToAdd, Action? postSums = null) : IScreenController
{
    public double PreviusValue => previousValue;
    public double ValueToAdd => valueToAdd;
    public double PostValue { get; } = previousValue + valueToAdd;
    public Action? PostSumsCallBack => postSums;
}

/// <summary>Counts a number up to its new total.</summary>
public sealed class SumsScreen : UIScreen<SumsScreenController>
{
    private Color m_sumsNumberColor = new(161, 233, 2);
    private Label m_valueToAddText = null!;
    private Label m_postValueText = null!;
    private Button m_okButton = null!;
    private float m_timeToReachFinalValue = 1.5f;
    private float m_timeToBeginAnimation = 0.5f;
    private string m_formatFriendAmount = "x{0}";
    /// <summary>
    /// The tween's exact position, and the whole number last written to the label; the -1 set
    /// before a show lets a first value of 0 through.
    /// </summary>
    private double m_value, m_shown;

    protected override void OnInit() => m_okButton.AddListener(Hide);

    protected override void OnBeforeShow()
    {
        m_okButton.Node.SetActive(false);
        m_valueToAddText.Text = Format(Controller.ValueToAdd);
        m_postValueText.Text = Format(Controller.PreviusValue);
        (m_valueToAddText.Color, m_postValueText.Color) = (m_sumsNumberColor, Color.White);
        (m_value, m_shown) = (Controller.PreviusValue, -1);
        // Reads its start from m_value, which therefore has to be set beforehand.
        Tween.Number(() => m_value, Count, Controller.PostValue, m_timeToReachFinalValue).After(m_timeToBeginAnimation).For(this)
            .OnStart(() => (m_valueToAddText.Color, m_postValueText.Color) = (Color.White, m_sumsNumberColor))
            .OnComplete(() =>
            {
                // Writes the exact total, since Count may have skipped the last fraction.
                m_postValueText.Text = Format(Controller.PostValue);
                m_okButton.Node.SetActive(true);
            });
    }

    protected override void OnBeforeHide()
    {
        // A count cut short must not go on writing to a hidden screen or bring the button back.
        Loop.Use<Tweens>().Kill(this);
        Controller.PostSumsCallBack?.Invoke();
    }

    private void Count(double value)
    {
        m_value = value;
        // Rewrites the label only when a new whole number is reached: after 10.0, a step to 10.4
        // is skipped and one to 11.1 is written.
        if (Math.Floor(value) <= m_shown) return;
        m_shown = Math.Floor(value);
        m_postValueText.Text = Format(value);
    }

    private string Format(double value) =>
        string.Format(CultureInfo.CurrentCulture, m_formatFriendAmount, value.ToDisplayableString(skipThousands: true));
}
