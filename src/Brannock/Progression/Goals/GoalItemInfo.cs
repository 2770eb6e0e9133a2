/*
 * Finds the title, description or HUD text of a goal. All three requests go through GetText, which
 * prefers a text written for the goal's id over that of its kind and fills it with two values.
 * GetParameters picks the values by data type: the data's own for an IBrannockGoalData, otherwise
 * amounts and names that the NameOf helpers look up.
 */
using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Progression;

public interface IGoalItemInfo
{
    string GetGoalItemTitle(IGoalData goalData);
    string GetGoalItemDescription(IGoalData goalData);
    string GetGoalItemHudDescription(IGoalData goalData);
}

/// <summary>What a goal asks for, in words: its own text or that of its kind, with what the goal is about.</summary>
public sealed class GoalItemInfo(I18NBrannock i18N, IStaticDataManager staticDataManager) : IGoalItemInfo
{
    private const string DESCRIPTION = "description", CHARACTER = "character", GENERATOR = "generator";

    public string GetGoalItemTitle(IGoalData goalData) => GetText(goalData, "title");

    public string GetGoalItemDescription(IGoalData goalData) => GetText(goalData, DESCRIPTION);

    public string GetGoalItemHudDescription(IGoalData goalData) => GetText(goalData, "hud");

    /// <summary>
    /// Upgrade goals name one level more than their amount, as GoalProgress does: an amount of 4
    /// puts 5 in the text.
    /// </summary>
    private string GetText(IGoalData data, string kind)
    {
        // For a goal g1 and the kind title it tries goal.g1.title, then goal.TYPE.title, with the
        // class name of the data as TYPE. Class names are thus part of the text keys, and renaming
        // a data class loses its texts. A kind unknown to GetParameters leaves TYPE empty and gets
        // two empty values.
        var own = $"goal.{data.id}.{kind}";
        // Only descriptions are full sentences, so only they ask for the form of a name that fits
        // inside one.
        var parameters = GetParameters(data, isSentence: kind == DESCRIPTION);
        return i18N.Get(i18N.Has(own) ? own : $"goal.{(parameters is null ? "" : data.GetType().Name)}.{kind}", parameters ?? ["", ""]);
    }

    /// <summary>Null for a kind without texts.</summary>
    private string[]? GetParameters(IGoalData data, bool isSentence) => data switch
    {
        IBrannockGoalData own => own.GetTextValues(i18N),
        CollectCurrencyTypeGoalData collect => [NameOf(collect.currencyId, isSentence), ""],
        SpendCurrencyTypeGoalData spend => [NameOf(spend.currencyId, isSentence), ""],
        GetGeneratorUnitsForGeneratorTypeGoalData units => [Plain(units.amount), NameOfCard(units.generatorId, isSentence)],
        GeneratorTypeGoalData generator => [NameOfCard(generator.generatorId, isSentence), ""],
        GetGeneratorUnitsForGeneratorsGoalData units => [Plain(units.amount), units.generatorAmount.ToString(CultureInfo.CurrentCulture)],
        GetUpgradesForCurrencyTypeGoalData upgrades =>
            [NameOf(upgrades.currencyId, isSentence), (upgrades.amount + 1).ToDisplayableString()],
        HitGeneratorUnitTargetsGoalData => ["", ""],
        UpgradeCurrenciesWithTagsGoalData tags =>
            [tags.amount.ToDisplayableString(), NameOfTag(tags.tagConsumerData.targetTagIds.FirstOrDefault() ?? "")],
        MakeTradeTypeGoalData trade => [trade.amount.ToDisplayableString(), i18N.Get($"trade.{trade.tradeId}.name")],
        GetGeneratorUnitsForAllGeneratorsGoalData or GetTotalGeneratorUnitsGoalData => [Plain(data.amount), ""],
        AutomateGeneratorsGoalData or CollectCurrenciesWithTagsGoalData or UpgradeAnyCurrencyGoalData or MakeAnyTradeGoalData =>
            [data.amount.ToDisplayableString(), ""],
        _ => null,
    };

    private static string Plain(double amount) => amount.ToString(CultureInfo.CurrentCulture);

    /// <summary>
    /// A null id or an unknown currency gives an empty name, so the text has a gap instead of
    /// failing.
    /// </summary>
    private string NameOf(string? currencyId, bool isSentence) =>
        currencyId is not null && staticDataManager.GetData<ICurrencyData>(currencyId) is { } currency
            ? isSentence ? i18N.GetNameInSentence(currency) : i18N.GetCurrencyName(currency)
            : "";

    /// <summary>
    /// A generator goes by the name of the currency that upgrades it. For an unknown generator the
    /// id is null, and NameOf turns that into an empty name.
    /// </summary>
    private string NameOfCard(string generatorId, bool isSentence) =>
        NameOf(staticDataManager.GetData<IGeneratorData>(generatorId)?.GetUpgradeableCurrencyId(), isSentence);

    private string NameOfTag(string tagId)
    {
        var key = $"tag.{tagId}.name";
        // Falls back from the tag's own name to the general one for character or generator cards,
        // judged by a word within the id. A tag such as rare_character without a text takes the
        // character name. That word is tested first, so it wins if an id holds both. With no match
        // the missing key itself goes to Get.
        return i18N.Get(i18N.Has(key) ? key
            : tagId.Contains(CHARACTER, StringComparison.Ordinal) ? $"tag.{TivraExtensions.TAG_CHARACTER_CARD}.name"
            : tagId.Contains(GENERATOR, StringComparison.Ordinal) ? $"tag.{TivraExtensions.TAG_GENERATOR_CARD}.name"
            : key);
    }
}
