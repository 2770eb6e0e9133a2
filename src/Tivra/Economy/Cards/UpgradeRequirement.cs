/*
 * The price of a card's level, as a list of currency amounts, with the comparisons of a single
 * amount against what the player holds. The player's amount is passed in, so nothing here depends
 * on the currency manager.
 */
namespace Tivra;

/// <summary>An amount of a currency to pay for the next level.</summary>
public class UpgradeRequirement(string requirementId, double requiredAmount) : IUpgradeRequirement
{
    [Names<ICurrencyData>] protected string _requirementId = requirementId;
    [Above(0)] protected double _requiredAmount = requiredAmount;

    public virtual string requirementId => _requirementId;
    public virtual double requiredAmount => _requiredAmount;

    public virtual float GetUpgradeProgression(double playerCurrencyAmount)
    {
        CheckRequiredAmount();
        // A share for display: 30 of 40 gives 0.75, and 50 of 40 is held at 1.
        return Math.Clamp((float)(playerCurrencyAmount / requiredAmount), 0, 1);
    }

    public virtual bool CanUpgrade(double playerCurrencyAmount)
    {
        CheckRequiredAmount();
        return playerCurrencyAmount >= requiredAmount;
    }

    private void CheckRequiredAmount()
    {
        if (requiredAmount <= 0)
        {
            TivraLog.LogException(new InvalidUpgradeRequirementException("Required Amount must be greater than 0"));
        }
    }
}

/// <summary>What is paid to leave one level for the next.</summary>
public class UpgradeLevelData(UpgradeRequirement[] upgradeRequirements) : IUpgradeLevelData
{
    [Needed] protected UpgradeRequirement[] _upgradeRequirements = upgradeRequirements;

    /// <summary>
    /// The stored array itself under an interface type, not a copy; putting another implementation
    /// of the interface into it throws at run time.
    /// </summary>
    public virtual IUpgradeRequirement[] upgradeRequirements => _upgradeRequirements;
}

public class UpgradeException(string message, Exception? innerException = null) : Exception(message, innerException);

/// <summary>
/// UpgradeableCurrency.IsMet catches this type and treats the requirement as not met.
/// </summary>
public class InvalidUpgradeRequirementException(string message) : UpgradeException(message);
