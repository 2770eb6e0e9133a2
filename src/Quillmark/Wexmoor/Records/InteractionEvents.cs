/*
 * Defines the events for what a player does or is shown: tests, actions, interface use, dialogs
 * and messages. Each passes its event name to the base constructor and adds its own columns in
 * AddEventData. Texts from the caller go through FormatString, while numbers and the fixed words
 * chosen from an enum are stored directly.
 */
namespace Quillmark.Services.Wexmoor;

public sealed class ABTestEvent(string? testName, string? groupName) : WexmoorEvent("abTest")
{
    protected override void AddEventData(RecordTable table)
    {
        table["testName"] = FormatString(testName);
        table["groupName"] = FormatString(groupName);
    }
}

public sealed class ActionEvent(string? actionName, string? source) : WexmoorEvent("action")
{
    protected override void AddEventData(RecordTable table)
    {
        table["name"] = FormatString(actionName);
        table["source"] = FormatString(source);
    }
}

public sealed class UIEvent(string? name, string? source, string? subsource) : WexmoorEvent("ui")
{
    protected override void AddEventData(RecordTable table)
    {
        table["name"] = FormatString(name);
        table["source"] = FormatString(source);
        table["subsource"] = FormatString(subsource);
    }
}

public sealed class DialogEvent(string? name, int plotPoint, int dialogScreen, int totalDialog, int duration) : WexmoorEvent("dialogEvent")
{
    protected override void AddEventData(RecordTable table)
    {
        table["name"] = FormatString(name);
        // The counts stay integers in the table; QueryWriter.ToText turns them into
        // culture-independent text, so 1200 becomes "1200" without a separator.
        table["plotPoint"] = plotPoint;
        table["dialogScreen"] = dialogScreen;
        table["totalDialog"] = totalDialog;
        table["duration"] = duration;
    }
}

public sealed class PushNotificationEvent(PushNotificationEvent.NotificationType notificationType, string? name, string? source)
    : WexmoorEvent("pushNotification")
{
    public enum NotificationType { Remote, Local }

    /// <summary>
    /// The words sent are spelled out here, so renaming an enum member leaves the record unchanged.
    /// A value outside the enum gives an empty type, not an exception.
    /// </summary>
    private string TypeText => notificationType switch
    {
        NotificationType.Remote => "remote",
        NotificationType.Local => "local",
        _ => "",
    };

    protected override void AddEventData(RecordTable table)
    {
        table["type"] = TypeText;
        // The name is given a size of its own, 128, where the source takes FormatString's default.
        table["name"] = FormatString(name, 128);
        table["source"] = FormatString(source);
    }
}

public sealed class SocialPushEvent(SocialPushEvent.SocialPushType type, string? source, string? subSource) : WexmoorEvent("socialPush")
{
    public enum SocialPushType { FacebookFeed, FacebookOpenGraph, FaceBookViral, Twitter, Email }

    /// <summary>
    /// The words don't follow the member names: FacebookFeed is sent as "feed" and FaceBookViral as
    /// "fb-viral". A new member needs its own arm here, or its records carry an empty type.
    /// </summary>
    private string TypeText => type switch
    {
        SocialPushType.FacebookFeed => "feed",
        SocialPushType.FacebookOpenGraph => "opengraph",
        SocialPushType.FaceBookViral => "fb-viral",
        SocialPushType.Twitter => "twitter",
        SocialPushType.Email => "email",
        _ => "",
    };

    protected override void AddEventData(RecordTable table)
    {
        table["type"] = TypeText;
        table["source"] = FormatString(source);
        table["subsource"] = FormatString(subSource);
    }
}
