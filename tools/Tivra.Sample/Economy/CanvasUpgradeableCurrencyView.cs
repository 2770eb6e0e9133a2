/*
 * Keeps the panel of one upgradeable currency in step with the game. Initialize binds the card,
 * draws everything and subscribes. Upgrade and availability events of the card redraw the whole
 * panel, and so does a change of the card or of a currency it needs next; other currency changes
 * refresh just the button. A click on upgrade calls the card and leaves the redraw to the events.
 * CompareTo gives such panels an order.
 */
namespace Tivra.Tools.Common;

/// <summary>The panel of a card: its level, what the next one takes, and the button that raises it.</summary>
public class CanvasUpgradeableCurrencyView : CanvasView
{
    private IUpgradeableCurrency _card = null!;
    private Label m_currencyText = null!, m_requirementsText = null!;
    private Button m_infoButton = null!, m_upgradeButton = null!;
    private Picture m_background = null!;
    private CanvasModifierView m_modifierView = null!;
    protected Color m_unlockedColor, m_lockedColor, m_maxLevelColor;
    protected Color m_upgradeColor, m_upgradePressedColor, m_upgradeHighlightedColor;

    /// <summary>
    /// Looked up at each use, because the data belongs to the present level. Null means that there
    /// is no entry for this level, which the texts show as the maximum.
    /// </summary>
    private IUpgradeRequirement[]? nextRequirements => _card.GetLevelUpgradeData(_card.level)?.upgradeRequirements;

    protected override void Awake()
    {
        m_infoButton.AddListener(() => m_modifierView.Toggle(_card, _dependencyContainer));
        m_upgradeButton.AddListener(() => _card.Upgrade());
    }

    public virtual void Initialize(IUpgradeableCurrency upgradeableCurrency, IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        _card = upgradeableCurrency;
        Node.Name = _card.staticDataId;
        UpdateView();
        // Not tied to the card as the two below are, since the requirements can name other
        // currencies.
        Listen<CurrencyChangedEvent>(OnCurrencyChanged);
        Listen<UpgradeCurrencyPlayerEvent>(_ => UpdateView(), _card);
        Listen<ToggleAvailablePlayerEvent>(_ => UpdateView(), _card);
    }

    /// <summary>Cards that can be raised come first, then available ones, then obtained ones; else the ids decide.</summary>
    public virtual int CompareTo(CanvasUpgradeableCurrencyView other)
    {
        // The operands are swapped so that the higher rank comes first. Tuples compare item by
        // item and false is below true: (true, true, true) stands before (false, true, true), and
        // equal ranks leave the decision to the id.
        var order = Rank(other._card).CompareTo(Rank(_card));
        return order != 0 ? order : StringComparer.CurrentCulture.Compare(_card.staticDataId, other._card.staticDataId);

        static (bool, bool, bool) Rank(IUpgradeableCurrency card) => (card.CanUpgrade(), card.available, card.obtained);
    }

    protected virtual void OnCurrencyChanged(CurrencyChangedEvent gameEvent)
    {
        // Without requirements the call to Any is skipped and yields null, which the comparison
        // with true turns into false.
        var isRequired = nextRequirements?.Any(requirement => requirement.requirementId == gameEvent.currency.staticDataId) == true;
        if (gameEvent.currency == _card || isRequired) UpdateView();
        else UpdateUpgradeButton();
    }

    private void UpdateView()
    {
        UpdateBackground();
        UpdateCurrencyText();
        UpdateUpgradeRequirements();
        UpdateUpgradeButton();
    }

    /// <summary>
    /// Availability is tested first, so a card at its maximum level still gets the locked colour
    /// while it is not available.
    /// </summary>
    protected virtual void UpdateBackground() =>
        m_background.Color = !_card.available ? m_lockedColor : _card.isMaxLevel ? m_maxLevelColor : m_unlockedColor;

    protected virtual void UpdateCurrencyText() => m_currencyText.Text = _card.obtained
        ? $"{_card.staticDataId}: (Level {_card.level}/{_card.maxLevel} - Amount {Amounts.Plain(_card.currencySavedData.amount)})"
        : _card.staticDataId;

    protected virtual void UpdateUpgradeRequirements()
    {
        // Ownership is tested before the level, so a card that is not obtained does not read "Max
        // Level" even if it has no next requirements.
        var progress = !_card.obtained ? "Not Obtained." : nextRequirements is null ? "Max Level" : "Requirements:";
        m_requirementsText.Text = $"{(_card.available ? "Available" : "Not Available.")}\n{progress}";
        Populate<MarkedLine, IUpgradeRequirement>(_card.obtained ? nextRequirements ?? [] : [], ShowRequirement);
    }

    private void ShowRequirement(MarkedLine line, IUpgradeRequirement requirement)
    {
        var held = Resolve<ICurrencyManager>().GetCurrencyAmount(requirement.requirementId);
        // Held is rounded down and asked is rounded up from 1000 on, so that a shortfall stays
        // visible: 1999 held of 2000 reads "1K / 2K". The mark compares the exact numbers.
        var amounts = $"{NumberFormatter.FormatDouble(held, 0, roundDown: true)} / {Amounts.Asked(requirement.requiredAmount)}";
        line.Show($"{requirement.requirementId}: {amounts}", held >= requirement.requiredAmount);
    }

    protected virtual void UpdateUpgradeButton()
    {
        var canUpgrade = _card.CanUpgrade();
        // The colours are written just while the card can be raised. Otherwise they keep their
        // last values, and the caption and Interactable carry the change.
        if (canUpgrade)
        {
            m_upgradeButton.NormalColor = m_upgradeColor;
            m_upgradeButton.HighlightedColor = m_upgradeHighlightedColor;
            m_upgradeButton.PressedColor = m_upgradePressedColor;
        }
        m_upgradeButton.SetCaption(_card.isMaxLevel ? "Max Level" : "Upgrade");
        m_upgradeButton.Interactable = canUpgrade;
        m_upgradeButton.Refresh();
    }
}
