using Brannock.Ui;
using Tivra;

namespace Brannock.Cards;

/// <summary>Texts are shown as they are.</summary>
/// <param name="explodeOnHide">The player has the amounts already; once confirmed, they fly to their counters.</param>
/// <param name="currencyID">What the confirm button costs; its text is then the price.</param>
public sealed class GenericRewardScreenController(
    CurrencyAmount[]? currencies, string titleKey, string descriptionKey, Action? onConfirmCallback = null, Action? onCancelCallback = null,
    bool explodeOnHide = false, string? currencyID = null, string? costText = null) : IScreenController
{
    public IReadOnlyList<CurrencyAmount>? Currencies => currencies;
    public string TitleKey => titleKey;
    public string DescriptionKey => descriptionKey;
    public Action? OnConfirmCallback => onConfirmCallback;
    public Action? OnCancelCallback => onCancelCallback;
    public bool ExplodeOnHide => explodeOnHide;
    public string? IconCurrencyId => currencyID;
    public string Cost => costText ?? "";
}
