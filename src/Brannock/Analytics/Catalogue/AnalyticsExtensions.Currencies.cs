/*
 * Builds the events for currency earned and spent, opened gachas, generators and the max button.
 * The public in and out methods only fix a direction, and the cash ones also the key of the
 * source; the private SendCurrencyEvent and SendCashEvent do the building. Both take the event's
 * name from CurrencyEventName, which depends on whether the content is the main game. A report is
 * begun, filled and sent in one chain, so nothing stays open between calls.
 */
using Brannock.App;
using Tivra;
using static Brannock.Analytics.AnalyticsParameter;
using static Brannock.Analytics.Common;

namespace Brannock.Analytics;

// Currencies earned and spent, and the businesses
public static partial class AnalyticsExtensions
{
    /// <summary>Sends "cardsIn" for the name "cards", or "cardsInEvent" outside the main game; nothing for an empty name.</summary>
    public static void SendInEvent(
        this IAnalyticsManager analyticsManager, IContent content, string? name, string source, string subsource, float amount, int balance,
        string itemName) => analyticsManager.SendCurrencyEvent(content, name, "In", source, subsource, amount, balance, itemName);

    /// <summary>
    /// The twin of SendInEvent: in the main game "cards" gives "cardsOut". The amount goes out as
    /// given, as the name alone holds the direction.
    /// </summary>
    public static void SendOutEvent(
        this IAnalyticsManager analyticsManager, IContent content, string? name, string source, string subsource, float amount, int balance,
        string itemName) => analyticsManager.SendCurrencyEvent(content, name, "Out", source, subsource, amount, balance, itemName);

    public static void SendCashInEvent(
        this IAnalyticsManager analyticsManager, IContent content, string source, int exponent, float baseAmount) =>
        analyticsManager.SendCashEvent(content, "In", new("cashSource", source), exponent, baseAmount);

    /// <summary>
    /// The source stands under "currencySource" here but under "cashSource" for cash earned, so a
    /// query over both needs both keys.
    /// </summary>
    public static void SendCashOutEvent(
        this IAnalyticsManager analyticsManager, IContent content, string source, int exponent, float baseAmount) =>
        analyticsManager.SendCashEvent(content, "Out", new("currencySource", source), exponent, baseAmount);

    /// <summary>
    /// A null array is handed on as it is: ToRewardText is an extension method, so the text for
    /// null is decided there.
    /// </summary>
    public static void SendGachaOpenedEvent(
        this IAnalyticsManager analyticsManager, IContent content, CurrencyAmount[]? currencies, string source, string subsource) =>
        analyticsManager.Begin("gachaOpened", content)
            .With(PlayerId, ABGroup, ContentId, ClientVersion, Platform, EventTime, UserLevel)
            .With("gachaSource", source)
            .With("gachaSubsource", subsource)
            .With("rewards", currencies.ToRewardText())
            .Send();

    /// <summary>
    /// Data without a resource is reported under the fixed name "unknow"; the ID is sent in either
    /// case.
    /// </summary>
    public static void SendGeneratorEvent(
        this IAnalyticsManager analyticsManager, IContent content, string actionName, IGeneratorEntity generator) =>
        analyticsManager.Begin("generatorEvent", content)
            .With(ContentId, ABGroup, UserLevel)
            .With(ACTION_NAME, actionName)
            .With("generatorName", generator.generatorData is IResourceData art ? art.resource : "unknow")
            .With("generatorID", generator.generatorEntityData.generatorDataId)
            .Send();

    public static void SendMaxUpgradeButtonClickedEvent(
        this IAnalyticsManager analyticsManager, IContent content, string actionName, string buttonState) =>
        analyticsManager.Begin("maxButton", content)
            .With(ABGroup, ContentId, PlayerId, UserLevel, Platform)
            .With(ACTION_NAME, actionName)
            .With("currentFriendsAdder", buttonState)
            .With(EventTime, ClientVersion)
            .Send();

    /// <summary>
    /// Two names come in: name only forms the event's name, while itemName is what the event
    /// reports as "currencyName".
    /// </summary>
    private static void SendCurrencyEvent(
        this IAnalyticsManager analyticsManager, IContent content, string? name, string direction, string source, string subsource,
        float amount, int balance, string itemName)
    {
        if (string.IsNullOrEmpty(name)) return;
        analyticsManager.Begin(CurrencyEventName(content, name, direction), content)
            .WithBasics()
            .With("currencyAmount", amount)
            .With("currencySource", source)
            .With("currencySubsource", subsource)
            .With("currencyName", itemName)
            .With("currencyBalance", balance)
            .With(ContentId)
            .Send();
    }

    /// <summary>
    /// The sum travels as two parameters, base and exponent, and isn't combined here. The source
    /// arrives as a Parameter because its key differs by direction.
    /// </summary>
    private static void SendCashEvent(
        this IAnalyticsManager analyticsManager, IContent content, string direction, Parameter source, int exponent, float baseAmount) =>
        analyticsManager.Begin(CurrencyEventName(content, "cash", direction), content)
            .WithBasics()
            .With("cashAmountBase", baseAmount)
            .With("cashAmountExp", exponent)
            .With(source.Name, source.Value)
            .With(ContentId)
            .Send();

    /// <summary>
    /// Cash spent is "cashOut" in the main game and "cashOutEvent" elsewhere.
    /// </summary>
    private static string CurrencyEventName(IContent content, string name, string direction) =>
        content.IsMainGame() ? $"{name}{direction}" : $"{name}{direction}Event";
}
