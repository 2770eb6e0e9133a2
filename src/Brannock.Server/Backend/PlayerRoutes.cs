/*
 * Handles login, changes to the player's own data, reports of names and deletion, besides a few
 * plain questions about time, health and build. Login creates the account for an unknown device;
 * Update and Rename refuse a device that has none. Changes to a player are saved with the account,
 * counts of reported names with the index.
 */
using Brannock.Server.Records;
using Brannock.Server.State;

namespace Brannock.Server.Backend;

internal sealed class PlayerRoutes(AccountStore accounts, AuthoredRecords records, ServerClock clock)
{
    /// <summary>
    /// Time, health, debugger and apimatch don't touch the account, so they answer without a device
    /// id too.
    /// </summary>
    public Route[] All =>
    [
        new("GET", "apimatch/{build}", Match),
        new("GET", "time", _ => new { time = clock.UtcNow }),
        new("GET", "health", _ => new { }),
        new("PUT", "players/loginplayer", Login),
        new("PUT", "players/updateplayer", Update),
        new("PUT", "players/nickname", Rename),
        new("PUT", "players/{playerId}/reportname", ReportName),
        new("GET", "players/debugger", _ => new { playerDebuggerTTL = records.Debugger.TimeToLive }),
        new("DELETE", "players", Delete),
    ];

    /// <summary>
    /// The record is answered with the build that was asked for: apimatch/412 gets BuildNumber 412.
    /// Anything but digits is refused, unless there is no record at all.
    /// </summary>
    private object Match(BackendCall call) =>
        new { apiMatch = records.Match is { } match ? match with { BuildNumber = call.Number("build") } : null };

    private object Login(BackendCall call)
    {
        // New players start with an age: with AgeOfNewPlayers at three days, Create gets the time
        // three days ago.
        var account = call.KnownAccount ?? accounts.Create(call.Device, clock.UtcNow - records.AgeOfNewPlayers);
        var language = call.Text("m_language");
        // A login that changes nothing writes nothing.
        if (account.Player.Language != language)
        {
            account.Player.Language = language;
            accounts.Save(account);
        }
        return new { player = account.Player };
    }

    private object Update(BackendCall call)
    {
        var player = call.Account.Player;
        // The dates stay the server's own, and a device can't declare its save outdated: it repeats what it was told at login
        player.Language = call.Text("m_language");
        // A missing number clears the last event, which FindEdition in EventRoutes goes by; a
        // missing m_isFTUE below keeps its old value.
        player.LastEventId = (int?)call.Body["m_lastEventId"];
        player.DeviceCacheInvalid = (bool?)call.Body["m_deviceCacheInvalid"] ?? false;
        player.IsFTUE = (bool?)call.Body["m_isFTUE"] ?? player.IsFTUE;
        accounts.Save(call.Account);
        return new { player };
    }

    private object Rename(BackendCall call)
    {
        call.Account.Player.Nickname = call.Text("m_nickname");
        accounts.Save(call.Account);
        return new { player = call.Account.Player };
    }

    private object ReportName(BackendCall call)
    {
        var names = accounts.Index.ReportedNames;
        // A name not reported before counts from 0, so its first report answers 1.
        names[call["playerId"]] = names.GetValueOrDefault(call["playerId"]) + 1;
        accounts.SaveIndex();
        return new { reportCount = names[call["playerId"]] };
    }

    private object Delete(BackendCall call)
    {
        // The game asks again when the first answer got lost
        if (call.KnownAccount is { } account)
            accounts.Delete(account);
        return new { };
    }
}
