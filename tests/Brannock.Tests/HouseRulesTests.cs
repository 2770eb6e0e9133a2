/*
 * Checks the code base and its content as a whole, by reflection over the game's assembly and by
 * reading sources, layouts and JSON files from disk. One test starts the game to ask its event
 * pools; the others compare lists and text. For the folder rule, Files lists the sources, Uses
 * finds by regular expression which folders each one refers to, and a table in the architecture
 * page gives the permitted order.
 */
using System.Text.RegularExpressions;
using Brannock.Composition;
using Brannock.Engine;
using Brannock.Tests.App;
using Newtonsoft.Json.Linq;
using Tivra;

namespace Brannock.Tests;

/// <summary>What keeps many features apart, and slips that nothing else would report.</summary>
public sealed class HouseRulesTests
{
    /// <summary>
    /// USING takes the last name of a short using, with or without an alias, global:: or Brannock.
    /// before it. NAME takes a capitalised name before a dot and looks ahead at the next one
    /// without consuming it, so A.B.C gives both A.B and B.C.
    /// </summary>
    private const string USING = @"^\s*using (?:\w+ = )?(?:global::)?(?:Brannock\.)?(\w+);", NAME = @"\b([A-Z]\w*)\.(?=([A-Z]\w*))";

    private static readonly string s_root = Path.GetFullPath(Path.Combine(ContentFiles.Need("texts/English.json"), "..", "..", ".."));
    private static readonly string s_game = Path.Combine(s_root, "src", "Brannock");
    /// <summary>
    /// The arity of a generic type is cut off, so that Name`1 is found as Name, the way sources
    /// write it.
    /// </summary>
    private static readonly HashSet<string> s_types =
        [.. typeof(GameProgram).Assembly.GetTypes().Select(static type => type.FullName!.Split('`')[0])];

    [Fact]
    public void Every_event_of_the_game_has_a_pool()
    {
        using var house = new GameHouse { IsQuiet = true }.Start();
        var (pools, get) = (house.Get<IEventPools>(), typeof(IEventPools).GetMethod(nameof(IEventPools.GetEventFromPool))!);
        var events = typeof(GameProgram).Assembly.GetTypes()
            .Where(static type => type is { IsAbstract: false, IsGenericType: false } && type.IsAssignableTo(typeof(IEvent)));

        // One that replaces an event of the framework is taken by that one's type
        Assert.DoesNotContain(events, type => !Ancestry(type).Any(asked => get.MakeGenericMethod(asked).Invoke(pools, null)?.GetType() == type));

        // Yields the type itself, then its base classes for as long as they are events. The event
        // passes if the pool, asked for one of these, hands out exactly its type.
        static IEnumerable<Type> Ancestry(Type? type)
        {
            for (; type is not null && type.IsAssignableTo(typeof(IEvent)); type = type.BaseType) yield return type;
        }
    }

    [Fact]
    public void Texts_and_screens_are_listed_in_order()
    {
        string[] keys = [.. Read("texts/English.json").Properties().Select(static p => p.Name)];
        string[] screens = [.. Read("settings/UIScreenDatabase.json")["m_entries"]!.Select(static e => (string)e["ScreenType"]!)];
        // Ordinal order goes by character codes: capitals, then the underscore, then small
        // letters.
        Assert.All([keys, screens], static list => Assert.Equal(list.Order(StringComparer.Ordinal), list));

        static JObject Read(string file) => JObject.Parse(File.ReadAllText(ContentFiles.Need(file)));
    }

    /// <summary>A label that no test switches on would never ask for its text. Keys with a parameter are left to the gallery.</summary>
    [Fact]
    public void Every_key_in_a_layout_has_a_text()
    {
        var texts = JObject.Parse(File.ReadAllText(ContentFiles.Need("texts/English.json")));
        var layouts = Directory.GetFiles(Path.Combine(ContentFiles.Roots[0], "layouts"), "*.xml", SearchOption.AllDirectories);
        // The value must reach its closing quote without a brace, so key="title" is taken and
        // key="title_{0}" is not.
        string[] keys = [.. layouts.SelectMany(static file => Regex.Matches(File.ReadAllText(file), @"\bkey=""([^""{]+)"""))
            .Select(static key => key.Groups[1].Value)];
        // Without this, a pattern that no longer matches the layouts would let the next check pass
        // on an empty list.
        Assert.NotEmpty(keys);
        Assert.DoesNotContain(keys, key => !texts.ContainsKey(key));
    }

    [Fact]
    public void Folders_know_only_those_before_them_on_the_architecture_page()
    {
        var page = File.ReadAllText(Path.Combine(s_root, "docs", "architecture.md"));
        // Cuts out the table from its header to the last line in a row that starts with a bar. The
        // back-quoted names in its first column, from top to bottom, become the order.
        var table = Regex.Match(page, @"^\| Folders \| Are \|\n(?:\|.*\n)+", RegexOptions.Multiline).Value;
        string[] order =
        [
            .. Regex.Matches(table, @"(?<=^\|[^|]*)`(\w+)`", RegexOptions.Multiline).Select(static name => name.Groups[1].Value),
        ];

        // Fails for a folder without a row, a row without a folder and a name listed twice. The
        // comparison of positions below relies on this, because IndexOf would give -1 for an
        // unlisted folder.
        Assert.Equal(Files().Select(FolderOf).Distinct().Order(), order.Order());
        Assert.All(Files(), static file => Assert.Contains($"namespace Brannock.{FolderOf(file)};", Read(file), StringComparison.Ordinal));
        // A using that all files share would hide who knows whom
        var shared = $@"(?:\bglobal using|<Using)\b.*\b(?:{string.Join('|', order)})\b";
        Assert.All(Files().Append("Brannock.csproj"), file => Assert.DoesNotMatch(shared, Read(file)));
        // With the order A, B, C a file in B (1) may use A (0) and B itself, but not C (2). A name
        // that is no folder, such as Tivra, has position -1 and passes.
        Assert.Empty(Uses().Where(use => Array.IndexOf(order, use.Folder) > Array.IndexOf(order, FolderOf(use.File)))
            .Select(static use => $"{use.File} knows {use.Folder}"));
    }

    /// <summary>Which file of the game uses which of its folders, by a using or by a qualified name.</summary>
    private static IEnumerable<(string File, string Folder)> Uses() => Files().SelectMany(static file =>
    {
        var text = Read(file);
        // X.Y counts only if Brannock.X.Y is a type, which drops ordinary member access. Both
        // patterns keep the folder in group 1, so their matches can be joined.
        var named = Regex.Matches(text, NAME).Where(static name => s_types.Contains($"Brannock.{name.Groups[1].Value}.{name.Groups[2].Value}"));
        return Regex.Matches(text, USING, RegexOptions.Multiline).Concat(named).Select(use => (file, use.Groups[1].Value));
    });

    /// <summary>
    /// Needs the forward slashes that Files puts in. A source directly in the root would give its
    /// own name and fail the comparison with the table.
    /// </summary>
    private static string FolderOf(string file) => file.Split('/')[0];

    private static string Read(string file) => File.ReadAllText(Path.Combine(s_game, file));

    /// <summary>
    /// Leaves out obj, where the build writes generated sources.
    /// </summary>
    private static IEnumerable<string> Files() => Directory.EnumerateFiles(s_game, "*.cs", SearchOption.AllDirectories)
        .Select(static file => Path.GetRelativePath(s_game, file).Replace('\\', '/'))
        .Where(static file => !file.StartsWith("obj/", StringComparison.Ordinal));
}
