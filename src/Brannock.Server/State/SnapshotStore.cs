/*
 * Writes an account's items to a numbered file and reads them back by that number. Create gives
 * each snapshot the key after the highest one in the folder, and Find returns null for a key
 * without a readable file.
 */
using System.Globalization;

namespace Brannock.Server.State;

/// <summary>Copies of saves, kept even when their player is deleted.</summary>
internal sealed class SnapshotStore(string folder, Action<string> warn)
{
    private readonly string _folder = Path.Combine(folder, "snapshots");

    public Snapshot Create(Account account, string device, string? description, DateTime now)
    {
        Directory.CreateDirectory(_folder);
        // Only the part before the first dot counts, and a name without a number there counts as
        // 0. With 1.json and 7.json the next key is 8, in an empty folder 1.
        var keys = Directory.EnumerateFiles(_folder)
            .Select(path => int.TryParse(Path.GetFileName(path).Split('.')[0], CultureInfo.InvariantCulture, out var key) ? key : 0);
        var snapshot = new Snapshot(keys.DefaultIfEmpty().Max() + 1, account.Player.PlayerId, description, now, account.Items, device);
        StateFile.Write(PathOf(snapshot.Key), snapshot);
        return snapshot;
    }

    public Snapshot? Find(int key) => StateFile.Read<Snapshot>(PathOf(key), warn);

    private string PathOf(int key) => Path.Combine(_folder, key.ToString(CultureInfo.InvariantCulture) + ".json");
}
