/*
 * Guards the reset with a switch and hands the work to m_reset. Its ResetGameProgressDone is the
 * state both share: while it is false, escape is refused, the switch is frozen and further clicks
 * on the button do nothing.
 */
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>The last question before a reset: a switch that must be on, and a button. It can't be left while the reset runs.</summary>
public sealed class GameResetScreen : UIScreen<IScreenController>
{
    private const string FLOATING_TEXT_TOGGLEOFF_KEY = "screen.game_reset.floating_text_toggleoff";

    private LoadingButton m_confirmLoadingButton = null!;
    private ToggleButton m_toggleButton = null!;
    private Node m_closeButton = null!;

    [Inject] private GameResetScreenController m_reset = null!;
    [Inject] private StockDialogs m_dialogs = null!;

    public override bool AllowHideUsingEscape => m_reset.ResetGameProgressDone;

    protected override void OnInit()
    {
        m_confirmLoadingButton.Button.AddListener(OnButtonClick);
        // The listener sets the switch itself, to the opposite of its present state, so that a
        // click during a reset can be ignored.
        m_toggleButton.AddOnClickListener(() => SetActiveConfirmButton(!m_toggleButton.Toggled));
    }

    protected override void OnBeforeShow()
    {
        // An earlier try that failed has left the close button hidden, so each showing brings it
        // back and starts with the switch off.
        m_closeButton.SetActive(true);
        m_confirmLoadingButton.ResetTweenerCoroutiner();
        SetActiveConfirmButton(false);
    }

    private void SetActiveConfirmButton(bool isOn)
    {
        if (!m_reset.ResetGameProgressDone) return;
        m_toggleButton.SetState(isOn);
        m_confirmLoadingButton.Node.Need<Picture>().Color = isOn ? Color.White : InGameColors.GREYED_OUT;
    }

    private void OnButtonClick()
    {
        // The grey is only a colour and the button still takes clicks, which then float a hint
        // about the switch.
        if (!m_toggleButton.Toggled) m_dialogs.Float(FLOATING_TEXT_TOGGLEOFF_KEY);
        else if (m_reset.ResetGameProgressDone) ConfirmGameResetCallback();
    }

    private void ConfirmGameResetCallback()
    {
        m_closeButton.SetActive(false);
        SignalBus.Fire(new OnGameResetConfirmSignal());
        // CreateSnapshot sets ResetGameProgressDone to false at once, so it has to precede the
        // animation, whose end condition would otherwise already hold.
        m_reset.CreateSnapshot();
        m_confirmLoadingButton.TryWaitingAnimation(() => m_reset.ResetGameProgressDone, 0, null);
    }
}
