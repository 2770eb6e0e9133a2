namespace Brannock.Check;

/// <summary>Finds clips that can't be played, and what they name and is nowhere.</summary>
internal static class ClipRules
{
    public static IEnumerable<Fault> Find(Assets assets) => assets.Files("clips")
        .SelectMany(file => ClipSlips.Find(assets.ReadObject(file)), static (file, slip) => new Fault(file, slip.At, slip.Fault));

    public static IEnumerable<Fault> FindLost(Assets assets)
    {
        // Without a name, nodes are called like their elements
        var nodes = LayoutRules.FindValues(assets.Layouts).Where(static value => value.Name == "name").Select(static value => value.Value)
            .Concat(assets.Layouts.Values.SelectMany(static layout => layout.DescendantsAndSelf(), static (_, part) => part.Name.LocalName))
            .ToHashSet();
        var clips = NamesIn(assets).ToHashSet();
        return assets.Files("clips").SelectMany(file => ClipSlips.FindLost(assets.ReadObject(file), clips, nodes, Assets.Sprites),
            static (file, slip) => new Fault(file, slip.At, slip.Fault));
    }

    /// <summary>Those of the interface go without their file's name.</summary>
    public static IEnumerable<string> NamesIn(Assets assets) => assets.Files("clips").SelectMany(
        file => assets.ReadObject(file).Properties(),
        static (file, clip) => Path.GetFileNameWithoutExtension(file) is var book and not "ui" ? $"{book}/{clip.Name}" : clip.Name);
}
