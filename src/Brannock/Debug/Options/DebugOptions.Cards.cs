/*
 * Offers debug options that give, take and raise cards, and others that steer the tech tree. A
 * card is named either by the selector or by the typed field, and CardId picks between them by a
 * shared flag. Ids and amounts go on as text to AddCurrency and RemoveCurrency, which check them,
 * log what is wrong and find an event's own variant. The tech tree switches keep no state here but
 * read and write the preferences.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>The typed id counts until a selector is used.</summary>
    private bool m_shouldUseCustomField;

    [Option(CARDS, Needs = typeof(ICurrencyManager), Choices = nameof(CardIds))]
    public string CardIdSelector
    {
        get => ChosenOrFirst(field, CardIds);
        // Stores the choice and clears the flag in one step, so that an id typed earlier no longer
        // counts.
        set => (field, m_shouldUseCustomField) = (value, false);
    }

    [Option(CARDS)]
    public string CardIdField { get; set => (field, m_shouldUseCustomField) = (ToId(value), true); } = "";

    [Option(CARDS)]
    public string CardAmount { get; set; } = "10";

    [Option(CARDS)]
    public bool SkipNewCardFeedback { get => preferences.GetSkipCardFeedback(); set => preferences.SetSkipCardFeedback(value); }

    private string[] CardIds => ListCurrencies(static currency => currency is IUpgradeableCurrency);
    private string CardId => m_shouldUseCustomField ? CardIdField : CardIdSelector;

    [Option(CARDS, Needs = typeof(ICurrencyManager))]
    public void AddCards()
    {
        // With no id chosen or typed nothing happens, and no error is logged.
        if (CardId.Length > 0) AddCurrency(CardId, CardAmount, isCardLike: true);
    }

    [Option(CARDS, Needs = typeof(ICurrencyManager))]
    public void RemoveCards()
    {
        if (CardId.Length > 0) RemoveCurrency(CardId, CardAmount, isCardLike: true);
    }

    /// <summary>Gives the card what its next level takes, and buys that level.</summary>
    [Option(CARDS, Needs = typeof(ICurrencyManager))]
    public void RaiseCard()
    {
        if (FindCurrency(CardId, isCardLike: true) is not IUpgradeableCurrency card) return;
        // The full price is added whatever the player already has, and it must be there before
        // Upgrade is called.
        foreach (var price in CardUpgrades.RequirementsOf(card)) Currencies.AddCurrencyAmount(price.requirementId, price.requiredAmount);
        card.Upgrade();
        Log.Info($"[DebugOptions.RaiseCard]: '{card.staticDataId}' is at level {card.ToDisplayableLevel()}");
    }

    [Option(CARDS, Needs = typeof(ICurrencyManager))]
    public void AddAllCards()
    {
        // Checked once up front, or a bad amount would log an error for each card in the loop.
        if (ParseAmount(CardAmount, nameof(AddAllCards)) is null) return;
        foreach (var id in CardIds) AddCurrency(id, CardAmount, isCardLike: true);
    }

    [Option(CARDS, Needs = typeof(ICurrencyManager))]
    public void RemoveAllCards()
    {
        if (ParseAmount(CardAmount, nameof(RemoveAllCards)) is null) return;
        // With an amount of 10, a card with 25 copies keeps 15 and one with 4 goes down to 0.
        foreach (var id in CardIds) RemoveCurrency(id, CardAmount, isCardLike: true);
    }

    [Option(TECH_TREE)]
    public bool IgnoreRequirements
    {
        get => preferences.GetBool(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY);
        set => preferences.SetBool(NodePreferences.IGNORE_NODE_REQUIREMENTS_KEY, value);
    }

    [Option(TECH_TREE)]
    public bool PurchaseSubtree
    {
        get => preferences.GetBool(NodePreferences.PURCHASE_NODE_REQUIREMENTS_KEY);
        set => preferences.SetBool(NodePreferences.PURCHASE_NODE_REQUIREMENTS_KEY, value);
    }

    [Option(TECH_TREE)]
    public bool SkipNodeFeedback
    {
        get => preferences.GetBool(NodePreferences.SKIP_NODE_FEEDBACK_KEY);
        set => preferences.SetBool(NodePreferences.SKIP_NODE_FEEDBACK_KEY, value);
    }

    /// <summary>
    /// The debug flag reaches only the ResetNode of each node; the price is still worked out and
    /// sent with the event.
    /// </summary>
    [Option(TECH_TREE, Needs = typeof(INodeManager))]
    public void ResetAllNodes() => Get<INodeManager>().ResetAllNodes(isDebug: true);
}
