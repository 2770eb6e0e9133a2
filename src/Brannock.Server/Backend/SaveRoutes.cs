/*
 * Loads, stores and restores the server's copy of a player's save. The account counts its saves
 * and notes for each device the last count it knows, by which Save can refuse a device that is
 * behind. LoadSnapshot puts older items back and marks local saves as outdated; a forced save
 * skips both checks and clears that mark.
 */
using System.Globalization;
using Brannock.Server.Records;
using Brannock.Server.State;

namespace Brannock.Server.Backend;

/// <summary>The server's copy of the save.</summary>
internal sealed class SaveRoutes(AccountStore accounts, SnapshotStore snapshots, AuthoredRecords records, ServerClock clock)
{
    public Route[] All =>
    [
        new("GET", "sync", Load),
        new("PUT", "sync", Save),
        new("DELETE", "playerpersistence", DeleteItems),
        new("POST", "snapshots", TakeSnapshot),
        new("PUT", "snapshots", LoadSnapshot),
    ];

    /// <summary>Asking changes nothing: a device may keep its own save all the same. One that takes this says so by a forced save.</summary>
    private object Load(BackendCall call)
    {
        var account = call.Account;
        return new
        {
            attributes = account.AttributeRecords(),
            attributesConfigs = records.AttributeConfigs,
            events = Array.Empty<object>(),
            messages = Array.Empty<object>(),
            player = account.Player,
            offers = Array.Empty<object>(),
            persistences = account.Items.Select(item => new ItemRecord(item.Key, item.Value)),
        };
    }

    private object Save(BackendCall call)
    {
        var account = call.Account;
        var player = account.Player;
        // A forced save replaces what the server holds whatever the device knew; it is the way out
        // of both refusals below.
        if (!call.Query.Contains("forceSave=True", StringComparison.OrdinalIgnoreCase))
        {
            if (player.IsLocalPersistenceOutdated)
                throw new Refusal("IS_LOCAL_PERCISTENCE_OUTDATED");
            // This refusal brings the server's save along, so that the player can choose.
            if (account.IsBehind(call.Device))
                throw Refusal.With(Refusal.OutdatedDevice, account);
        }

        // Items and attributes are merged by key: what the device doesn't send stays, and items go
        // only through DeleteItems or a snapshot.
        foreach (var item in call.List<List<ItemRecord>>("Persistence"))
            account.Items[item.Key] = item.Value;
        foreach (var attribute in call.List<List<AttributeRecord>>("Attributes"))
            account.Attributes[attribute.Name] = attribute.Value;
        // Changed must come first. If Saves is 5, it becomes 6 and the device is noted with 6; the
        // other way round it would be noted with 5 and be one behind its own save.
        Changed(account, call.Device);
        account.SavesKnownTo[call.Device] = account.Saves;
        player.IsLocalPersistenceOutdated = false;
        accounts.Save(account);
        return new { player };
    }

    private object DeleteItems(BackendCall call)
    {
        foreach (var item in call.List<List<ItemRecord>>("m_playerPersistences"))
            call.Account.Items.Remove(item.Key);
        accounts.Save(call.Account);
        return new { isDelete = true };
    }

    private object TakeSnapshot(BackendCall call)
    {
        var snapshot = snapshots.Create(call.Account, call.Device, call.Text("m_description"), clock.UtcNow);
        return new { snapshotKey = snapshot.Key.ToString(CultureInfo.InvariantCulture) };
    }

    private object LoadSnapshot(BackendCall call)
    {
        var account = call.Account;
        // An unknown key is a normal answer and leaves the account as it was; a missing key is
        // looked up as 0.
        if (snapshots.Find((int?)call.Body["m_snapshotKey"] ?? 0) is not { } snapshot)
            return new { isLoaded = false };
        if (!snapshot.BelongsTo(account.Player.PlayerId, call.Device))
            throw new Refusal("Not found.", 404);
        // Only the items go back; the attributes stay as they are.
        account.Items = snapshot.Items;
        // No device knows this save yet, not even the one that asked for it
        Changed(account, call.Device);
        // From now on Save refuses unforced saves until a forced one resets this.
        account.Player.IsLocalPersistenceOutdated = true;
        accounts.Save(account);
        return new { isLoaded = true };
    }

    /// <summary>
    /// Only changes the account in memory, so callers must save it afterwards.
    /// </summary>
    private void Changed(Account account, string device)
    {
        account.Saves++;
        account.Player.LastSaveGame = clock.UtcNow;
        account.Player.LastSaveDeviceId = device;
    }
}
