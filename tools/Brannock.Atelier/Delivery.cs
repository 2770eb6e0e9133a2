using System.Security.Cryptography;
using System.Text;

namespace Brannock.Atelier;

/// <summary>
/// One folder of artifacts/content and the files it is made from. A new one is made aside and then takes the old one's place,
/// so that a build killed half-way leaves nothing half-done.
/// </summary>
/// <param name="Tools">What else decides how the result looks, such as the version of a library.</param>
internal sealed record Delivery(string Repository, string Name, string[] Sources, string Tools, Action<string> Make)
{
    public const string Stamp = "made-from";

    public void Update(string? cache = null)
    {
        var started = DateTime.UtcNow;
        string target = Artifacts("content/" + Name), stamp = Path.Combine(target, Stamp), state = State();
        if (!File.Exists(stamp) || File.ReadAllText(stamp) != state)
        {
            string fresh = Artifacts(Name + ".new"), stale = Artifacts(Name + ".old");
            Remove(fresh);
            Remove(stale);
            if (string.IsNullOrEmpty(cache)) Make(fresh);
            else Copy(Kept(Path.Combine(cache, $"{Name}-{state}")), fresh);
            File.WriteAllText(Path.Combine(fresh, Stamp), state);
            Directory.CreateDirectory(Artifacts("content"));
            if (Directory.Exists(target)) Directory.Move(target, stale);
            Directory.Move(fresh, target);
            Remove(stale);
        }
        File.SetLastWriteTimeUtc(stamp, started); // whatever was saved since then is still to be done
    }

    private string Artifacts(string path) => Path.Combine(Repository, "artifacts", path);

    /// <summary>The folder in the cache, made there if nobody has done it yet.</summary>
    private string Kept(string folder)
    {
        if (Directory.Exists(folder)) return folder;
        string aside = $"{folder}.{Guid.NewGuid():N}";
        Make(aside);
        try
        {
            Directory.Move(aside, folder);
        }
        catch (IOException) when (Directory.Exists(folder))
        {
            Remove(aside); // another work tree was faster
        }
        return folder;
    }

    private string State()
    {
        using var all = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        all.AppendData(Encoding.UTF8.GetBytes(Tools));
        foreach (string file in Sources.SelectMany(s =>
            Directory.GetFiles(Path.Combine(Repository, s), "*", SearchOption.AllDirectories)).Order(StringComparer.Ordinal))
        {
            all.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(Repository, file).Replace('\\', '/')));
            all.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexStringLower(all.GetHashAndReset());
    }

    private static void Copy(string from, string to)
    {
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    private static void Remove(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, true);
    }
}
