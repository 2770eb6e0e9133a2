/*
 * Gathers the licence notices of a set of packages into one text. Collect climbs from each path to
 * the folder that holds a .nuspec, reads it into a Package and sorts the packages by name. Each
 * then gives a section of name, owner, licence and licence files, with the font's notice before
 * them and, when its package is there, OpenAL Soft's after them.
 */
using System.Xml.Linq;

namespace Brannock.Atelier.Packing;

/// <summary>The licences of all that a published game carries, as the packages tell them.</summary>
internal static class Licences
{
    private const string Terms = "Permission is hereby granted, free of charge";
    /// <summary>Its package has only the licence of some parts.</summary>
    private const string OpenAl = "monogame.library.openal";

    /// <param name="paths">Folders of packages, or files in them.</param>
    public static string Collect(IEnumerable<string> paths)
    {
        // Several files of one package lead to the same folder, so Distinct keeps it from being
        // listed twice; a path without a package gives null, which OfType drops.
        Package[] packages = [.. paths.Select(FindPackage).OfType<string>().Distinct().Select(Read).OrderBy(package => package.Name, StringComparer.OrdinalIgnoreCase)];
        // Many packages only name a licence whose words stand in another one
        string terms = packages.SelectMany(package => package.Texts).Where(text => text.Contains(Terms, StringComparison.Ordinal))
            .Select(text => text[text.IndexOf(Terms, StringComparison.Ordinal)..]).MinBy(text => text.Length) ?? "";
        var parts = packages.Select(package => string.Join("\n\n",
        [
            $"{package.Name}\n{package.Owner}\n{package.Licence}".TrimEnd(),
            .. package.Texts.Length == 0 && package.Licence.StartsWith("MIT", StringComparison.Ordinal) ? [terms] : package.Texts,
        ]));
        if (packages.Any(package => package.Name.StartsWith(OpenAl, StringComparison.OrdinalIgnoreCase)))
            parts = parts.Append("OpenAL Soft\nhttps://openal-soft.org\n\n" + File.ReadAllText(Path.Combine(Repository.Root, "tools/Brannock.Atelier/Packing/LGPL-2.txt")));
        parts = parts.Prepend("Fredoka\n\n" + File.ReadAllText(Repository.Asset("fonts/OFL-Fredoka.txt")));
        return "Brannock carries these works of others.\n" + string.Concat(parts.Select(part => $"\n{new string('=', 80)}\n{part.ReplaceLineEndings("\n").Trim()}\n"));
    }

    private static string? FindPackage(string path)
    {
        string? folder = path;
        while (folder != null && !(Directory.Exists(folder) && Directory.EnumerateFiles(folder, "*.nuspec").Any())) folder = Path.GetDirectoryName(folder);
        return folder;
    }

    private static Package Read(string folder)
    {
        // Leaf elements by their name without namespace, which differs between packages. A name
        // may repeat, and ToDictionary would throw on that, so the first one counts.
        var facts = XDocument.Load(Directory.GetFiles(folder, "*.nuspec")[0]).Descendants().Where(fact => !fact.HasElements)
            .GroupBy(fact => fact.Name.LocalName).ToDictionary(fact => fact.Key, fact => fact.First());
        // An expression gives "MIT: " and the address, and Collect looks for that start; any other
        // package gives its project's address or nothing.
        string licence = facts.GetValueOrDefault("license") is { } named && named.Attribute("type")?.Value == "expression"
            ? $"{named.Value}: {facts["licenseUrl"].Value}"
            : facts.GetValueOrDefault("projectUrl")?.Value ?? "";
        var texts = Directory.GetFiles(folder).Where(file => Path.GetFileName(file).ToUpperInvariant() is ['L', 'I', 'C', 'E', 'N', ..] or ['T', 'H', 'I', 'R', 'D', ..]);
        return new($"{facts["id"].Value} {facts["version"].Value}", (facts.GetValueOrDefault("copyright") ?? facts["authors"]).Value, licence,
            [.. texts.Order(StringComparer.Ordinal).Select(File.ReadAllText)]);
    }

    private sealed record Package(string Name, string Owner, string Licence, string[] Texts);
}
