using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Reflection.PortableExecutable;

namespace Brannock.Startup;

/// <summary>The texts that stand in the game's code: among them keys of texts and names of scenes.</summary>
internal static class CodeStrings
{
    private static readonly Lazy<HashSet<string>> s_all = new(Read);

    public static IReadOnlySet<string> All => s_all.Value;

    private static HashSet<string> Read()
    {
        using var file = File.OpenRead(typeof(CodeStrings).Assembly.Location);
        using var image = new PEReader(file);
        var (metadata, strings) = (image.GetMetadataReader(), new HashSet<string>());
        for (var at = metadata.GetNextHandle(default(UserStringHandle)); !at.IsNil; at = metadata.GetNextHandle(at))
            strings.Add(metadata.GetUserString(at));
        return strings;
    }
}
