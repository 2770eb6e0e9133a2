/*
 * Hands push and review requests straight to their managers, so a tester can set them off by hand.
 * The delay and the message text are plain properties that the actions read when they run, so they
 * have to be set first.
 */
using Brannock.Accounts;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    [Option(PUSH)]
    public int SecondsUntilPush { get; set; } = 10;

    [Option(PUSH, Needs = typeof(PushNotificationsManager))]
    public void SendPush() => Get<PushNotificationsManager>().ScheduleNotification(
        "Test push", "This is a test push (local) notification. Click me to open the game.", SecondsUntilPush,
        PushNotificationsManager.DEBUG_INTENT_DATA);

    /// <summary>Schedules what a real pause schedules.</summary>
    [Option(PUSH, Needs = typeof(PushNotificationsManager))]
    public void TestAppPause() => Get<PushNotificationsManager>().OnApplicationPause(isPaused: true);

    /// <summary>Pairs of key=value with commas between them.</summary>
    [Option(PUSH)]
    public string PushMessage { get; set; } = "origin=helpshift";

    /// <summary>As if a server had pushed <see cref="PushMessage"/>.</summary>
    [Option(PUSH)]
    public void HandInPushMessage()
    {
        var data = new Dictionary<string, string>();
        // Each piece is split at its first '=' only, so "a=b=c" gives the key a with the value
        // b=c. A piece without '=' does not match the two-element pattern and is dropped, and a
        // repeated key keeps its last value.
        foreach (var pair in PushMessage.Split(','))
            if (pair.Split('=', 2, StringSplitOptions.TrimEntries) is [var key, var value]) data[key] = value;
        Get<LocalPushMessaging>().HandIn(data);
    }

    [Option(REVIEW)]
    public void AskinAppReview()
    {
        var manager = Get<AppReviewManager>();
        if (!manager.ShouldAskForReview()) Log.Warning("Should not ask for review, showing anyway!");
        manager.AskReviewInApp(static wasAsked =>
        {
            if (wasAsked) Log.Warning("In App review asked successfully.");
            else Log.Error("Failed asking In App review.");
        });
    }

    [Option(REVIEW)]
    public void AskStoreReview() => Get<AppReviewManager>().AskReviewOnStorePage();
}
