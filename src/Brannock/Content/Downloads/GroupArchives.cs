using System.Collections;
using Brannock.App;

namespace Brannock.Content;

/// <summary>Groups of players may get archives of their own.</summary>
public static class GroupArchives
{
    private const string GROUP_MARK = "%content_ab_group%";

    /// <summary>
    /// Fills the player's group into the address. One without an archive of its own takes the common one; a faulty server changes
    /// nothing.
    /// </summary>
    public static IEnumerator FindArchive(this Request requests, string address, IABGroupManager groups, Action<string> found)
    {
        var suffix = groups.GetABGroupFileSuffix();
        var own = AddressFor(suffix);
        if (suffix.Length > 0)
        {
            using var head = requests.Ask(HttpMethod.Head, new Uri(own));
            head.Send();
            yield return head;
            if (head.StatusCode is >= 400 and < 500) own = AddressFor("");
        }
        found(own);

        string AddressFor(string group) => address.Replace(GROUP_MARK, group, StringComparison.Ordinal);
    }
}
