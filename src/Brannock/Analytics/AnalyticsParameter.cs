/*
 * Keeps parameter keys in one place, so that builders which import them spell a key alike, and
 * lists the states of a progression.
 */
namespace Brannock.Analytics;

/// <summary>Names of parameters that several events share.</summary>
public static class AnalyticsParameter
{
    public const string CLIENT_VERSION = "clientVersion";
    public const string PLATFORM = "platform";
    public const string USER_ID = "userIdentifier";
    public const string USER_LEVEL = "userLevel";
    public const string NAME = "itemName";
    public const string PRICE = "revenue";
    public const string DATE = "date";
    public const string TIMESTAMP = "eventTime";
    public const string PLAYER_ID = "playerID";
    public const string CONTENT_ID = "contentID";
    public const string AB_GROUP = "contentABGroup";
    public const string ACTION_NAME = "actionName";
}

/// <summary>
/// Goal reports are sent for Start and Complete only; Undefined is the default value.
/// </summary>
public enum AnalyticsProgressionStatus { Undefined, Start, Complete, Fail }
