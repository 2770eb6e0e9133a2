using System.Security.Cryptography;
using System.Text;
using Brannock.Atelier.Art;
using Brannock.Atelier.Sound;

namespace Brannock.Atelier;

/// <summary>
/// One folder of artifacts/content and the files it is made from. A new one is made aside and then takes the old one's place,
/// so that a build killed half-way leaves nothing half-done.
/// </summary>
sealed class Delivery(string name, string[] sources, Type library, Action<string> make)
{
    const string Stamp = "made-from";

    public static readonly Delivery Art = new("art", ["tools/Brannock.Atelier/Art", "assets/fonts", "assets/clips", "assets/maps"], typeof(SkiaSharp.SKCanvas), Sprites.Save);
    public static readonly Delivery Sounds = new("sounds", ["tools/Brannock.Atelier/Sound"], typeof(OggVorbisEncoder.OggStream), Recording.Save);

    /// <summary>Work trees that share this folder draw each state of the sources only once.</summary>
    static string? Cache => Environment.GetEnvironmentVariable("BRANNOCK_ATELIER_CACHE") is { Length: > 0 } folder ? folder : null;

    public void Update()
    {
        var started = DateTime.UtcNow;
        string target = Repository.Artifacts("content/" + name), stamp = Path.Combine(target, Stamp), state = State();
        if (!File.Exists(stamp) || File.ReadAllText(stamp) != state)
        {
            string fresh = Repository.Artifacts($"{name}.new"), stale = Repository.Artifacts($"{name}.old");
            Remove(fresh);
            Remove(stale);
            if (Cache is { } cache) Fetch(Path.Combine(cache, $"{name}-{state}"), fresh);
            else make(fresh);
            File.WriteAllText(Path.Combine(fresh, Stamp), state);
            if (Directory.Exists(target)) Directory.Move(target, stale);
            Directory.Move(fresh, target);
            Remove(stale);
        }
        File.SetLastWriteTimeUtc(stamp, started); // whatever was saved since then is still to be done
    }

    void Fetch(string kept, string fresh)
    {
        if (!Directory.Exists(kept))
        {
            string aside = $"{kept}.{Environment.ProcessId}";
            make(aside);
            try
            {
                Directory.Move(aside, kept);
            }
            catch (IOException) when (Directory.Exists(kept))
            {
                Remove(aside); // another tree was faster
            }
        }
        Copy(kept, fresh);
    }

    string State()
    {
        using var all = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        all.AppendData(Encoding.UTF8.GetBytes(library.Assembly.FullName!));
        foreach (string file in sources.SelectMany(s => Directory.GetFiles(Path.Combine(Repository.Root, s), "*", SearchOption.AllDirectories)).Order(StringComparer.Ordinal))
        {
            all.AppendData(Encoding.UTF8.GetBytes(Path.GetRelativePath(Repository.Root, file).Replace('\\', '/')));
            all.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexStringLower(all.GetHashAndReset());
    }

    static void Copy(string from, string to)
    {
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories))
        {
            string copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    static void Remove(string folder)
    {
        if (Directory.Exists(folder)) Directory.Delete(folder, true);
    }
}
