/*
 * Loads accounts on demand and keeps them in memory, so that callers who ask for the same player
 * get the same object. A shared index leads from devices and identities to player ids, and an id
 * leads to the file. Changes to an account or to the index reach the disk only through Save and
 * SaveIndex, which the caller must call after changing either.
 */
using Brannock.Files;
using Brannock.Server.Records;

namespace Brannock.Server.State;

/// <summary>The players, one file each, found by device or by identity.</summary>
internal sealed class AccountStore(string folder, Action<string> warn)
{
    private readonly string _indexPath = Path.Combine(folder, "index.json");
    private readonly Dictionary<string, Account> _loaded = [];
    private AccountIndex? _index;

    public AccountIndex Index => _index ??= StateFile.Read<AccountIndex>(_indexPath, warn) ?? new AccountIndex();

    public Account? OfDevice(string device) =>
        Index.Devices.TryGetValue(device, out var playerId) ? Find(playerId) : null;

    /// <summary>
    /// Null for a null id, a malformed one, and a file that is missing or damaged. A miss is not
    /// remembered, so the next call looks at the disk again.
    /// </summary>
    public Account? Find(string? playerId)
    {
        if (playerId is null)
            return null;
        if (_loaded.TryGetValue(playerId, out var account))
            return account;
        // Ids come from outside; only the form that this store gives out may name a file
        if (!Guid.TryParseExact(playerId, "D", out _) || StateFile.Read<Account>(PathOf(playerId), warn) is not { } read)
            return null;
        return _loaded[playerId] = read;
    }

    /// <summary>
    /// Several devices may share a player, hence Distinct. The ids are copied first, so that a
    /// caller may change the index while it goes through the accounts.
    /// </summary>
    public IEnumerable<Account> All() => Index.Devices.Values.Distinct().ToArray().Select(Find).OfType<Account>();

    public Account Create(string device, DateTime created)
    {
        var account = new Account { Player = new PlayerRecord { PlayerId = Guid.NewGuid().ToString(), CreationDate = created } };
        _loaded[account.Player.PlayerId] = account;
        // The account is written before the index names it: if the program dies in between, a file
        // is left that no device leads to, not a device that leads to no file.
        Save(account);
        Index.Devices[device] = account.Player.PlayerId;
        SaveIndex();
        return account;
    }

    public void Save(Account account) => StateFile.Write(PathOf(account.Player.PlayerId), account);

    public void SaveIndex() => StateFile.Write(_indexPath, Index);

    public void Delete(Account account)
    {
        var playerId = account.Player.PlayerId;
        Forget(Index.Devices);
        Forget(Index.Identities);
        // The index goes first here, so that it doesn't name a file that is already gone.
        SaveIndex();
        _loaded.Remove(playerId);
        SafeFile.Delete(PathOf(playerId));

        void Forget(Dictionary<string, string> players)
        {
            foreach (var key in players.Where(entry => entry.Value == playerId).Select(entry => entry.Key).ToArray())
                players.Remove(key);
        }
    }

    private string PathOf(string playerId) => Path.Combine(folder, "players", playerId + ".json");
}
