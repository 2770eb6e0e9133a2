/*
 * Gathers the names of what the build has made, then tells whether the names in a record's string
 * fields are among them. The constructor reads folders, sprites and the archive of scenes once;
 * FindFaults asks Has, which chooses by the field's name where to look.
 */
using System.IO.Compression;
using Brannock.Content;
using Brannock.Offers;
using Brannock.Story;
using Newtonsoft.Json.Linq;

namespace Brannock.Startup;

/// <summary>What definitions name and the build has made: scenes, pictures, layouts and music.</summary>
internal sealed class MadeContent
{
    /// <summary>
    /// Bare names, without folder or extension, so a match doesn't tell which folder or kind of
    /// file it came from.
    /// </summary>
    private readonly HashSet<string> m_names;

    public MadeContent()
    {
        // A root may lack some of these folders, and enumerating an absent one would throw.
        var files = from root in ContentFiles.Roots
                    from folder in (string[])["art", "layouts", "sounds"]
                    where Directory.Exists(Path.Combine(root, folder))
                    from file in Directory.EnumerateFiles(Path.Combine(root, folder), "*", SearchOption.AllDirectories)
                    select Path.GetFileNameWithoutExtension(file);
        m_names = [.. files, .. Sprites.Names.Select(static name => name[(name.LastIndexOf('/') + 1)..])];
        using var scenes = ZipFile.OpenRead(ContentFiles.Need("server/dev/plot_points.zip"));
        // The set must be filled here, before the archive is closed at the end of the constructor.
        // The list of approved actors lies in the same archive but is no scene.
        Scenes = scenes.Entries.Where(static file => file.Name != CorvanePlotPointDataProvider.APPROVED_ACTORS_FILE_NAME)
            .Select(static scene => Path.GetFileNameWithoutExtension(scene.Name)).ToHashSet();
    }

    public Sprites Sprites { get; } = new();
    public IReadOnlySet<string> Scenes { get; }
    public IEnumerable<string> Sounds { get; } = (JObject.Parse(ContentFiles.ReadText("sounds/sounds.json"))["events"] as JObject ?? [])
        .Properties().Select(static sound => sound.Name);

    /// <summary>
    /// Only strings with content are checked, so a field left empty is no fault.
    /// </summary>
    public IEnumerable<DataFault> FindFaults(AuthoredRecord record)
    {
        foreach (var field in record.Fields)
            if (field.Value.Type == JTokenType.String && (string?)field.Value is { Length: > 0 } name && !Has(record, field.Name, name))
                yield return new(record, $"names \"{name}\" in {field.Name}, which nobody has drawn", field);
    }

    /// <summary>
    /// A tile "mill" may be drawn as "town/mill" or as "town/mill_0".
    /// </summary>
    public bool HasTile(string name) => (Sprites.Find($"town/{name}") ?? Sprites.Find($"town/{name}_0")) is not null;

    private static bool HasLayout(string path) => ContentFiles.Find($"layouts/{path}.xml") is not null;

    /// <summary>
    /// Fields not named here pass unless they end in "esource", which fits both "_resource" and
    /// "...Resource", or in "Background". Scenery under the background path lies in a folder of its
    /// own name, so "&lt;path&gt;/bay" needs the layout "&lt;path&gt;/bay/bay"; other scenery may
    /// be a layout or a sprite.
    /// </summary>
    private bool Has(AuthoredRecord record, string field, string name) => field switch
    {
        "_sprite" => Sprites.Find(name) is not null,
        "_sceneryPrefab" => name.StartsWith(AssetService.PLOT_POINT_BACKGROUND_PATH, StringComparison.Ordinal)
            ? HasLayout($"{name}/{Path.GetFileName(name)}")
            : HasLayout(name) || Sprites.Find(name) is not null,
        // An offer without a page of its own gets the common one
        "_resource" when record.Data is ISpecialOfferData => true,
        _ => !(field.EndsWith("esource", StringComparison.Ordinal) || field.EndsWith("Background", StringComparison.Ordinal))
            || m_names.Contains(name),
    };
}
