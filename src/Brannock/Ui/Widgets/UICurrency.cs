using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Ui;

/// <summary>
/// Counts one currency. The number glides to a new amount, and a gain whose icons are still in the air is held back until
/// they land.
/// </summary>
public sealed class UICurrency : Component
{
    private const float DAMP = 20;
    private const float LONGEST_OFFSET = 5;
    private const double CLOSE = 0.01;
    /// <summary>Of the amount: less than the digits that are shown.</summary>
    private const double CLOSE_SHARE = 1e-6;

    private Picture m_currencyIcon = null!;
    private string m_currencyId = "";
    private Label m_currencyAmountText = null!;
    private bool m_autoUpdate = true;
    private Button m_tutorialButton = null!;
    /// <summary>Counts the main game's currency also in an event that has one of its own.</summary>
    private bool m_isOfMainGame = false;

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private CurrencyService m_currencyService = null!;

    private readonly Dictionary<Guid, double> m_offsets = [];
    private IDisposable? m_listener;
    private double m_currentAmount, m_wantedAmount, m_currentOffset;
    private bool m_isIdleCurrency;

    /// <summary>Lies over the counter while a tutorial waits for a tap on it.</summary>
    public Button TutorialButton => m_tutorialButton;

    /// <summary>Shows more or less than the player has, for five seconds at most.</summary>
    public void AddOffset(Guid guid, double offset)
    {
        m_currentOffset += offset;
        m_offsets.Add(guid, offset);
        Coroutiner.WaitForSeconds(() => RemoveOffset(guid), LONGEST_OFFSET);
    }

    public void RemoveOffset(Guid guid)
    {
        if (!m_offsets.Remove(guid, out var offset)) return;
        // No trace of rounding stays behind
        m_currentOffset = m_offsets.Count == 0 ? 0 : m_currentOffset - offset;
    }

    public void ActivateTutorialButton() => m_tutorialButton.Node.SetActive(true);

    public void DeactivateTutorialButton() => m_tutorialButton.Node.SetActive(false);

    protected override void Awake()
    {
        m_tutorialButton.AddListener(DeactivateTutorialButton);
        DeactivateTutorialButton();
    }

    protected override void OnEnable()
    {
        var currency = m_isOfMainGame
            ? m_currencyService.GetCurrency(m_currencyId)
            : m_currencyService.GetCurrentContentCurrency(m_currencyId);
        if (currency is null)
        {
            Log.Error($"There is no currency \"{m_currencyId}\" for {Node.Path}");
            return;
        }
        m_listener = m_eventManager.Listen<CurrencyChangedEvent>(OnCurrencyChanged, currency);
        m_isIdleCurrency = currency == m_currencyService.IdleCurrency;
        m_currentAmount = m_wantedAmount = Whole(m_currencyManager.GetCurrencyAmount(currency.currencyData.id));
        m_currencyIcon.Sprite = m_assetService.GetCurrencySprite(currency.currencyData);
        ShowAmount();
    }

    protected override void Update()
    {
        var goal = m_wantedAmount + m_currentOffset;
        if (m_currentAmount == goal) return;
        m_currentAmount += (goal - m_currentAmount) * Math.Clamp(Time.Delta * DAMP, 0, 1);
        if (Math.Abs(m_currentAmount - goal) < Math.Max(CLOSE, Math.Abs(goal) * CLOSE_SHARE)) m_currentAmount = goal;
        ShowAmount();
    }

    protected override void OnDisable() => m_listener?.Dispose();

    private void OnCurrencyChanged(CurrencyChangedEvent gameEvent)
    {
        if (m_autoUpdate) m_wantedAmount = Whole(gameEvent.newValue);
    }

    private double Whole(double amount) => m_isIdleCurrency ? amount : Math.Floor(amount);

    private void ShowAmount() => m_currencyAmountText.Text = m_currentAmount.ToDisplayableString(skipThousands: !m_isIdleCurrency);
}
