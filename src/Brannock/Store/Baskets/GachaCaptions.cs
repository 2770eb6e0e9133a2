/*
 * Builds the texts for a found card from translation keys: GetHeadline picks one by kind, newness
 * or rarity, and GetBonus turns the first modifier into a percentage, with NameOf telling whom it
 * concerns.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Tivra;

namespace Brannock.Store;

/// <summary>What the opening screen says about a card.</summary>
public sealed class GachaCaptions(I18NBrannock i18N, IStaticDataManager staticDataManager)
{
    public string GetHeadline(GachaCard found) => found.Card switch
    {
        null => i18N.GetCurrencyName(found.Currency.currencyData),
        { } card when found.IsNew => i18N.Get(card.IsCostume() ? "screen.gacha.new_costume" : "screen.gacha.new_character"),
        { } card => i18N.Get($"screen.gacha.found.{card.currencyData.rarityId}"),
    };

    /// <summary>The card's first bonus as a sentence; that of the next level while the present one gives nothing.</summary>
    public string GetBonus(IUpgradeableCurrency card)
    {
        if (card.modifierDataCollection.modifierDatas is not [var bonus, ..]) return "";
        var key = $"screen.gacha.bonus.{bonus.modifierCategoryId}";
        if (!i18N.Has(key)) return "";
        // An amount is a factor, so 1 changes nothing. At the highest level there is no next one
        // to promise, and the sentence then says 0.
        var isPromise = bonus.GetAmount(card.level) == 1 && !card.isMaxLevel;
        // Both 1.25 and 0.75 give 25, so only the sentence of the category can tell more from
        // less.
        var percent = Math.Round(Math.Abs(bonus.GetAmount(isPromise ? card.level + 1 : card.level) - 1) * 100);
        var sentence = i18N.Get(key, NameOf(bonus), percent.ToString("N0", CultureInfo.CurrentCulture));
        return isPromise ? i18N.Get("screen.gacha.bonus.next_level", sentence) : sentence;
    }

    private string NameOf(IModifierData bonus)
    {
        var producer = bonus.affectAll ? null : staticDataManager.GetData<IBaseCollectorData>(bonus.modifiableId);
        // A bonus whose target has no data or no card is described as one for everybody, like
        // affectAll.
        if (producer?.GetUpgradeableCurrencyId() is not { } cardId) return i18N.Get("screen.gacha.bonus.everybody");
        return i18N.GetCurrencyName(staticDataManager.GetData<ICurrencyData>(cardId)!);
    }
}
