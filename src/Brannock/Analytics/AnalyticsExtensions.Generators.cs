/*
 * Builders for events about generators and the max upgrade button. Both send a FireDNAEvent that
 * carries the content id and the experiment variant.
 */
using Brannock.App;
using Brannock.World;
using Tivra;

namespace Brannock.Analytics;

public static partial class AnalyticsExtensions
{
    /// <summary>
    /// Generator data of another type than CorvaneGeneratorData has no resource to name, so
    /// "unknow" is sent; the id is reported either way and still identifies the generator.
    /// </summary>
    public static void SendGeneratorEvent(this IAnalyticsManager analyticsManager, IContent content, string actionName, IGeneratorEntity generator) =>
        analyticsManager.SendEvent<FireDNAEvent>("generatorEvent",
            new("contentID", content.contentData.id),
            new("contentABGroup", analyticsManager.Identity.ExperimentVariant),
            new("actionName", actionName),
            new("generatorName", generator.generatorData is CorvaneGeneratorData data ? data.resource : "unknow"),
            new("generatorID", generator.generatorEntityData.generatorDataId));

    /// <summary>
    /// The button's state travels under the parameter name "currentFriendsAdder", so look for it
    /// there in reports.
    /// </summary>
    public static void SendMaxUpgradeButtonClickedEvent(this IAnalyticsManager analyticsManager, IContent content, string actionName, string buttonState) =>
        analyticsManager.SendEvent<FireDNAEvent>("maxButton",
            new("contentABGroup", analyticsManager.Identity.ExperimentVariant),
            new("contentID", content.contentData.id),
            new("actionName", actionName),
            new("currentFriendsAdder", buttonState),
            new("clientVersion", BuildInfo.Version));
}
