using Brannock.Files;

namespace Brannock.Atelier.Packing;

/// <summary>What people write in assets/.</summary>
internal static class Authored
{
    /// <summary>The build shows it as an error of the line in which that word stands first.</summary>
    public static FormatException Fault(string file, string word, string message)
    {
        string text = File.ReadAllText(file);
        return new($"{file}({1 + text[..Math.Max(0, text.IndexOf(word, StringComparison.Ordinal))].Count(c => c == '\n')}): error DATA: {message}");
    }

    /// <summary>A missing comma would end the build somewhere else, and without the name of its file.</summary>
    public static void Check(string assets)
    {
        var slips = from file in Directory.GetFiles(assets, "*.json", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
                    let slip = JsonSlip.Find(File.ReadAllText(file))
                    where slip != null
                    select $"{file}({slip.Value.Line}): error JSON: {slip.Value.Fault}";
        string all = string.Join('\n', slips);
        if (all.Length > 0) throw new FormatException(all);
    }
}
