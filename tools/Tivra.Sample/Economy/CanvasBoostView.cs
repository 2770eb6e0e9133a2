/*
 * Shows a boost by its id and, if it is a TimedBoost, the time it has left. Initialize binds the
 * boost and listens for its toggle event, which shows or hides the row, while Update moves the
 * bar. The buttons read the bound boost at the click, so wiring them once in Awake is enough.
 */
namespace Tivra.Tools.Common;

/// <summary>The row of a boost, shown while the boost is active.</summary>
public class CanvasBoostView : CanvasView
{
    private IBoost _boost = null!;
    /// <summary>
    /// Null for a boost without a time limit; it decides on the bar, the event to listen for and
    /// the work in Update.
    /// </summary>
    private TimedBoost? _timedBoost;
    private Label m_boostText = null!;
    private Button m_infoButton = null!, m_deactivateButton = null!;
    private Slider m_progressSlider = null!;
    private CanvasModifierView m_modifierView = null!;

    protected override void Awake()
    {
        m_infoButton.AddListener(() => m_modifierView.Toggle(_boost, _dependencyContainer));
        m_deactivateButton.AddListener(() => _boost.Deactivate());
    }

    protected override void Update()
    {
        if (_timedBoost is null) return;
        // The cast makes this a fractional division: 1500 left of 6000 gives 0.25.
        m_progressSlider.Value = (float)_timedBoost.timeRemaining / _timedBoost.timedBoostData.maxDuration;
        m_progressSlider.SetCaption(Amounts.Clock(_timedBoost.timeRemaining));
    }

    public virtual void Initialize(IBoost boost, IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        (_boost, _timedBoost) = (boost, boost as TimedBoost);
        m_boostText.Text = Node.Name = boost.boostData.id;
        OnToggleBoost();
        _timedBoost?.Initialize();
        m_progressSlider.Node.SetActive(_timedBoost is not null);
        if (_timedBoost is null) Listen<ToggleBoostPlayerEvent>(_ => OnToggleBoost(), boost);
        else Listen<ToggleTimedBoostPlayerEvent>(_ => OnToggleBoost(), boost);
    }

    protected virtual void OnToggleBoost() => Node.SetActive(_boost.isActive);
}
