/*
 * Delivers letters when the player asks for them: Read adds those now due to the account and
 * answers with the ones still open, and Collect marks letters as collected. Collected and expired
 * letters may stay in the account, where their ids keep them from being delivered twice.
 */
using Brannock.Server.Records;
using Brannock.Server.State;

namespace Brannock.Server.Backend;

/// <summary>The inbox.</summary>
internal sealed class LetterRoutes(AccountStore accounts, AuthoredRecords records, ServerClock clock)
{
    public Route[] All =>
    [
        new("GET", "messages", Read),
        new("POST", "messages/collect", Collect),
    ];

    private object Read(BackendCall call)
    {
        var letters = call.Account.Letters;
        var age = clock.UtcNow - call.Account.Player.CreationDate;
        foreach (var record in records.Letters)
        {
            if (record.SentAt(clock.UtcNow, age) is not { } letter || letters.Exists(sent => sent.Id == letter.Id))
                continue;
            // A new issue replaces uncollected earlier ones of its record, whose ids share the
            // prefix "id_".
            if (record.Repeats)
                letters.RemoveAll(sent => !sent.Collected && sent.Id.StartsWith($"{record.Id}_", StringComparison.Ordinal));
            letters.Add(letter);
            accounts.Save(call.Account);
        }
        // Expired letters are only hidden; the end itself counts as expired.
        return new { messages = letters.Where(letter => !letter.Collected && clock.UtcNow < letter.CreationDate + letter.Expiration) };
    }

    private object Collect(BackendCall call)
    {
        var ids = call.List<HashSet<string>>("m_messagesId");
        foreach (var letter in call.Account.Letters.Where(letter => ids.Contains(letter.Id)))
            letter.Collected = true;
        accounts.Save(call.Account);
        return new { };
    }
}
