/*
 * Shows the countdown of a TimerTrunk with buttons to claim it or finish it early. Initialize
 * binds the trunk and its events, and Update moves the bar until the trunk can be claimed.
 * TrunkAvailable then fills the bar and swaps the buttons, and a start event sets the view back
 * for another countdown. Cleanup blanks the view and lets go of the trunk.
 */
namespace Tivra.Tools.Common;

/// <summary>Counts a trunk down, opens it, and can cut its countdown short.</summary>
public class CanvasTimerTrunkView : CanvasView
{
    private const string TimeFormat = @"h\:mm\:ss";

    private TimerTrunk? _trunk;
    private Label m_trunkText = null!;
    private Button m_autoCompleteButton = null!, m_claimButton = null!;
    private Slider m_progressSlider = null!;

    protected override void Awake()
    {
        m_claimButton.AddListener(() => _trunk!.Claim());
        m_autoCompleteButton.AddListener(OnAutoCompleteButton);
        DisableUI();
    }

    protected override void Update()
    {
        // Once the trunk can be claimed the bar is left alone, so that the full bar and the zero
        // set by TrunkAvailable stay.
        if (_trunk is null || _trunk.CanClaim()) return;
        // The bar shows the time that has passed: with a target of 60000 and 45000 remaining, it
        // stands at 15000.
        m_progressSlider.Value = _trunk.targetDuration - _trunk.durationRemaining;
        m_progressSlider.SetCaption(Amounts.Clock(_trunk.durationRemaining, TimeFormat));
    }

    public virtual void Initialize(ITimedReward? trunk, IDependencyContainer dependencyContainer)
    {
        // Null and any other kind of ITimedReward both end as null here. That is logged, nothing
        // is connected, and Update stays idle.
        _trunk = trunk as TimerTrunk;
        if (_trunk is null)
        {
            TivraLog.LogException(new DataException("TimerTrunk not found when attempting to initialize CanvasTimerTrunkView"));
            return;
        }
        Connect(dependencyContainer);
        ResetUI(canClaim: _trunk.progressPercentage >= 1);
        Listen<TimerTrunkAvailableEvent>(_ => TrunkAvailable(), _trunk);
        Listen<TimerTrunkStartEvent>(_ => ResetUI(canClaim: false), _trunk);
    }

    public override void Cleanup()
    {
        DisableUI();
        base.Cleanup();
        // Stops Update, which could otherwise go on filling the blanked bar.
        _trunk = null;
    }

    protected virtual void ResetUI(bool canClaim)
    {
        m_trunkText.Text = _trunk!.timedRewardData.id;
        // At least 1, so that a target of 0 does not leave the bar without a range.
        m_progressSlider.Max = Math.Max(1, _trunk.targetDuration);
        m_progressSlider.Value = 0;
        (m_claimButton.Interactable, m_autoCompleteButton.Interactable) = (canClaim, !canClaim);
    }

    protected virtual void DisableUI()
    {
        m_trunkText.Text = "";
        m_progressSlider.SetCaption("");
        m_progressSlider.Value = m_progressSlider.Max = 0;
        m_claimButton.Interactable = m_autoCompleteButton.Interactable = false;
    }

    protected virtual void TrunkAvailable()
    {
        // Has to come first, because ResetUI puts the bar back to 0.
        ResetUI(canClaim: true);
        m_progressSlider.Share = 1;
        m_progressSlider.SetCaption(Amounts.Clock(0, TimeFormat));
    }

    /// <summary>Moves the saved start back as well, so that the trunk is still ready after a restart.</summary>
    protected virtual void OnAutoCompleteButton()
    {
        // CompleteSubscription and timestamp are used through the concrete class, so another
        // ITimerService would make this cast throw.
        var clock = (TimerService)Resolve<ITimerService>();
        clock.CompleteSubscription(_trunk!);
        // A start one full duration ago counts as run out: at timestamp 100000 with a duration of
        // 60000, the saved start becomes 40000.
        _trunk!.timedRewardSavedData.Restart(clock.timestamp - _trunk.timerSubscription.duration);
    }
}
