/*
 * Shows whether an upgradeable currency has reached the level that a requirement asks for.
 * Initialize looks the currency up by the requirement's id and draws the badge; UpdateText then
 * sets text, mark and background again whenever the currency changes or is upgraded.
 */
namespace Tivra.Tools.Common;

/// <summary>A badge with a card and the level that a producer asks of it.</summary>
public class CanvasUpgradeableCurrencyRequirementView : CanvasView
{
    private UpgradeableCurrencyRequirement _requirement = null!;
    private IUpgradeableCurrency _currency = null!;
    private MarkedLine m_line = null!;
    private Picture m_background = null!;
    protected Color m_metColor, m_unmetColor;

    public virtual void Initialize(UpgradeableCurrencyRequirement requirement, IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        _requirement = requirement;
        // The id must name a known card, as UpdateText uses the result without a null check.
        _currency = Resolve<ICurrencyManager>().GetCurrency<IUpgradeableCurrency>(requirement.upgradeableCurrencyId)!;
        UpdateText();
        Node.SetActive(true);
        Listen<CurrencyChangedEvent>(_ => UpdateText(), _currency);
        Listen<UpgradeCurrencyPlayerEvent>(_ => UpdateText(), _currency);
    }

    public override void Cleanup()
    {
        Node.SetActive(false);
        base.Cleanup();
    }

    protected virtual void UpdateText()
    {
        var isOwned = _currency.available && _currency.obtained;
        // A card that is not owned fails whatever its level. An owned one at level 3 with 5 asked
        // reads "3/5" and is unmet; at level 5 it is met.
        var isMet = isOwned && _currency.level >= _requirement.upgradeableCurrencyLevel;
        var levels = isOwned ? $"{_currency.level}/{_requirement.upgradeableCurrencyLevel}" : "Locked";
        m_line.Show($"{_requirement.upgradeableCurrencyId}: {levels}", isMet);
        m_background.Color = isMet ? m_metColor : m_unmetColor;
    }
}
