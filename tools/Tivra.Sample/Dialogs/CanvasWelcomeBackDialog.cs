/*
 * Adds up what generators pay out during the offline catch-up and shows it with the time away. An
 * OfflineProgressEvent subscribes to the collect events of the generators behind its timer
 * listeners, each collect adds to a total per currency, and the end event drops those
 * subscriptions and writes the text. Hide empties the totals for the next absence.
 */
namespace Tivra.Tools.Common;

/// <summary>Sums up what the automated generators earned while the player was away.</summary>
public class CanvasWelcomeBackDialog : Component
{
    private readonly Subscriptions _ofCatchUps = new(), _ofGenerators = new();
    private readonly OrderedDictionary<string, double> _gains = [];
    private IEventManager _eventManager = null!;
    private Action? _onClose;
    private long _timeOffline;
    private Node m_dialog = null!, m_bg = null!;
    private Label m_bodyText = null!;
    private Button m_closeButton = null!;

    public string bodyPrefix { get; set; } = "";

    /// <summary>To be called before the game starts: the catch-up is part of the start.</summary>
    public virtual void Initialize(IDependencyContainer container, Action? onClose)
    {
        _eventManager = container.Resolve<IEventManager>();
        _onClose = onClose;
        SetShown(false);
        m_closeButton.SetListener(Hide);
        _ofCatchUps.Add<OfflineProgressEvent>(_eventManager, OnOfflineProgress);
        _ofCatchUps.Add<OfflineProgressEndEvent>(_eventManager, OnOfflineProgressEnd);
    }

    public virtual void CleanUp()
    {
        _ofCatchUps.Clear();
        // Hide runs _onClose too, even if the dialog was not open, so the field may be cleared
        // only after it.
        Hide();
        m_closeButton.RemoveAllListeners();
        _onClose = null;
    }

    public virtual void Hide()
    {
        SetShown(false);
        _gains.Clear();
        m_bodyText.Text = "";
        _timeOffline = 0;
        _onClose?.Invoke();
    }

    protected virtual void OnOfflineProgress(OfflineProgressEvent gameEvent)
    {
        // Several listeners can belong to one generator. Distinct leaves one subscription for
        // each, so that a collect is not added twice.
        foreach (var generator in gameEvent.timerListeners.OfType<AutoCollectState>().Select(state => state.generatorEntity).Distinct())
        {
            _timeOffline = gameEvent.timeOffline;
            _ofGenerators.Add<CollectFromGeneratorPlayerEvent>(_eventManager, OnCollect, generator);
        }
    }

    protected virtual void OnCollect(CollectFromGeneratorPlayerEvent gameEvent)
    {
        // The dialog opens with the first collect, so an absence that earned nothing leaves it
        // hidden.
        SetShown(true);
        var currencyId = gameEvent.generatorEntity.generatorBalanceData.payoutCurrencyId;
        // A missing currency counts as 0: a first collect of 4 at a payout of 2.5 stores 10, and 2
        // more make it 15. The dictionary keeps the order in which currencies first came in, and
        // the text lists them in that order.
        _gains[currencyId] = _gains.GetValueOrDefault(currencyId) + gameEvent.generatorEntity.payout * gameEvent.count;
    }

    protected virtual void OnOfflineProgressEnd(OfflineProgressEndEvent gameEvent)
    {
        _ofGenerators.Clear();
        UpdateText();
    }

    protected virtual void UpdateText() => m_bodyText.Text = $"{bodyPrefix}\n Away Time: {Amounts.Clock(_timeOffline)}"
        + string.Concat(_gains.Select(gain => $"\n{gain.Key}: {Amounts.Plain(gain.Value)}"));

    private void SetShown(bool shown)
    {
        m_dialog.SetActive(shown);
        m_bg.SetActive(shown);
    }
}
