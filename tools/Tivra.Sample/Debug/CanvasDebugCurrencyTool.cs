/*
 * Adds a typed amount to one currency, or to all upgradeable ones at once. The dropdown is filled
 * when a content is initialized, with currency ids and one extra option that stands for the cards.
 * Toggle fills in both fields from a goal of the stage, and ValidateInput filters what is typed.
 * The click parses the whole text again, since text that passes the filter need not be a usable
 * number.
 */
using System.Text.RegularExpressions;

namespace Tivra.Tools.Common.Debug;

/// <summary>Grants a typed amount, such as 12.5K, of one currency or of every card.</summary>
public partial class CanvasDebugCurrencyTool : CanvasDebugTool
{
    public const string ALL_UPGRADEABLE_OPTION = "All Upgradeable Currencies";

    private IContent? _content;
    private DropDown m_dropdown = null!;
    private TextInput m_inputField = null!;

    public override void Initialize(IDependencyContainer dependencyContainer, bool active)
    {
        base.Initialize(dependencyContainer, active);
        Listen<ContentInitializedEvent>(OnContentInitialized);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        _content = null;
    }

    /// <summary>When shown, suggests what the largest currency goal of the stage asks for.</summary>
    public override void Toggle(bool active)
    {
        base.Toggle(active);
        if (!active) return;
        // The first call comes from the base Initialize, before any content has arrived. A missing
        // stage and a stage without such goals both give null here, and the next line returns.
        var goal = _content?.currentStage?.activeGoals.OfType<CollectCurrencyTypeGoal>().MaxBy(one => one.goalSavedData.targetProgression);
        if (goal is not { goalSavedData.targetProgression: > 0 }) return;
        if (goal.goalData is not CollectCurrencyTypeGoalData { currencyId.Length: > 0 } data) return;
        m_dropdown.Choose(data.currencyId);
        m_inputField.Text = Amounts.Asked(goal.goalSavedData.targetProgression);
    }

    /// <summary>Answers the character if the text may go on with it, else '\0'.</summary>
    public virtual char ValidateInput(string text, int charIndex, char charAdded) => Amount().IsMatch(text + charAdded) ? charAdded : '\0';

    protected virtual void OnContentInitialized(ContentInitializedEvent gameEvent)
    {
        _content = gameEvent.content;
        // A lookup answers a missing key with an empty sequence, so the next line also works when
        // there are no cards.
        var ids = Resolve<ICurrencyManager>().GetAllCurrencies().ToLookup(one => one is IUpgradeableCurrency, one => one.staticDataId);
        // Plain currencies keep the manager's order and come first, then the option for all cards,
        // then the cards sorted by id.
        m_dropdown.Offer([.. ids[false], ALL_UPGRADEABLE_OPTION, .. ids[true].Order(StringComparer.CurrentCulture)]);
        m_inputField.Validator = ValidateInput;
    }

    protected override void HandleButtonClick()
    {
        // "1zz" is well formed, but more than a double holds
        if (!NumberFormatter.TryParse(m_inputField.Text, out var amount) || !double.IsFinite(amount))
        {
            EngineLog.message($"Debug: {m_inputField.Text} is an invalid value");
            return;
        }
        var (currencies, id) = (Resolve<ICurrencyManager>(), m_dropdown.Chosen()!);
        // This option is not a currency id, so it has to be caught before the id reaches the
        // currency manager.
        if (id == ALL_UPGRADEABLE_OPTION)
        {
            foreach (var card in currencies.GetAllCurrencies<IUpgradeableCurrency>()) card.Add(amount);
            EngineLog.message($"Debug: Granting All Upgradeable Currencies x{amount:N0}");
            return;
        }
        currencies.AddCurrencyAmount(id, amount);
        EngineLog.message($"Debug: Granting Currency {id} x{amount:N0}");
    }

    /// <summary>
    /// Digits come first, then at most one separator with further digits, then optional letters up
    /// to the end. "12.", "12.5" and "12.5K" match; "K" and "1K5" do not.
    /// </summary>
    [GeneratedRegex("(^[0-9]+[.,]?[0-9]*)($|[a-zKMBT]+$)")]
    private static partial Regex Amount();
}
