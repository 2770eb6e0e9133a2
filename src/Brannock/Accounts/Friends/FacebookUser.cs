/*
 * Holds the user's data and reads it from the network's JSON answer. Read doesn't set UserID but
 * returns the id: FacebookSDKManager stores it only after the backend has linked it, and
 * IsLoggedIn depends on that. So name and friends may already be known while nobody counts as
 * logged in.
 */
using Brannock.LiveEvents;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Skelmir.Models.Enums;

namespace Brannock.Accounts;

/// <summary>Who is logged in at the friends' network. It outlives every scene.</summary>
public sealed class FacebookUser
{
    public string? UserID { get; set; }
    public string? UserName { get; private set; }
    public string? UserEmail { get; private set; }
    public List<FriendData> UserFriends { get; } = [];
    public long UserTotalFriends { get; private set; }
    public bool IsAppActivated { get; set; }
    public bool IsLoggedIn => !string.IsNullOrWhiteSpace(UserID);

    /// <summary>Takes over name, address and friends. Returns the user's id; null when the answer names nobody.</summary>
    public string? Read(string json)
    {
        JObject answer;
        try
        {
            answer = JObject.Parse(json);
        }
        catch (JsonException)
        {
            // Nothing has been changed yet, so the data of the last good answer stays.
            return null;
        }
        (UserName, UserEmail) = (TextOf(answer, "name"), TextOf(answer, "email"));
        // Without a friends object the earlier list and total stay, whereas a missing name or
        // email becomes null.
        if (answer["friends"] is JObject friends) ReadFriends(friends);
        return TextOf(answer, "id");
    }

    /// <summary>
    /// Null for a missing key and for a value that is not a text: an id sent as the number 123
    /// counts as none.
    /// </summary>
    private static string? TextOf(JObject owner, string key) => (owner[key] as JValue)?.Value as string;

    private void ReadFriends(JObject friends)
    {
        UserFriends.Clear();
        foreach (var friend in (friends["data"] as JArray ?? []).OfType<JObject>())
            UserFriends.Add(new(TextOf(friend, "id") ?? "", SocialMediaPlatform.FACEBOOK, TextOf(friend, "name")));
        // The total may exceed the list: two friends in the data with a total_count of 340 give
        // 340. Without a whole number there, the list's length is used.
        UserTotalFriends = friends.SelectToken("summary.total_count") is JValue { Value: long total } ? total : UserFriends.Count;
    }
}
