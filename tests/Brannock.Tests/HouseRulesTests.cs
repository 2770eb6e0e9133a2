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
    private const string USING = @"^\s*using (?:\w+ = )?(?:global::)?(?:Brannock\.)?(\w+);", NAME = @"\b([A-Z]\w*)\.(?=([A-Z]\w*))";

    private static readonly string s_root = Path.GetFullPath(Path.Combine(ContentFiles.Need("texts/English.json"), "..", "..", ".."));
    private static readonly string s_game = Path.Combine(s_root, "src", "Brannock");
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
        Assert.All([keys, screens], static list => Assert.Equal(list.Order(StringComparer.Ordinal), list));

        static JObject Read(string file) => JObject.Parse(File.ReadAllText(ContentFiles.Need(file)));
    }

    /// <summary>A label that no test switches on would never ask for its text. Keys with a parameter are left to the gallery.</summary>
    [Fact]
    public void Every_key_in_a_layout_has_a_text()
    {
        var texts = JObject.Parse(File.ReadAllText(ContentFiles.Need("texts/English.json")));
        var layouts = Directory.GetFiles(Path.Combine(ContentFiles.Roots[0], "layouts"), "*.xml", SearchOption.AllDirectories);
        string[] keys = [.. layouts.SelectMany(static file => Regex.Matches(File.ReadAllText(file), @"\bkey=""([^""{]+)"""))
            .Select(static key => key.Groups[1].Value)];
        Assert.NotEmpty(keys);
        Assert.DoesNotContain(keys, key => !texts.ContainsKey(key));
    }

    /// <summary>The rows of folders and the pairs that know each other stand on the architecture page.</summary>
    [Fact]
    public void Folders_know_each_other_only_as_the_architecture_page_says()
    {
        var tables = Regex.Matches(File.ReadAllText(Path.Combine(s_root, "docs", "architecture.md")), @"(?:^\|.*\n)+", RegexOptions.Multiline);
        string[][] rows = Names("| Folders | Are"), pairs = Names("| Both ways | Because");
        var levels = rows.SelectMany(static (row, level) => row.Select(folder => (folder, level))).ToDictionary();
        var uses = Uses().Where(use => levels.ContainsKey(use.Folder))
            .ToLookup(static use => (From: use.File.Split('/')[0], To: use.Folder), static use => use.File);
        var mutual = pairs.SelectMany(static pair => new[] { (From: pair[0], To: pair[1]), (From: pair[1], To: pair[0]) }).ToHashSet();

        Assert.Equal(Files().Select(static file => file.Split('/')[0]).Distinct().Order(), levels.Keys.Order());
        Assert.All(Files(), static file => Assert.Contains($"namespace Brannock.{file.Split('/')[0]};", Read(file), StringComparison.Ordinal));
        // A using that all files share would hide who knows whom
        var shared = $@"(?:\bglobal using|<Using)\b.*\b(?:{string.Join('|', levels.Keys)})\b";
        Assert.All(Files().Append("Brannock.csproj"), file => Assert.DoesNotMatch(shared, Read(file)));
        Assert.True(pairs.Length <= 8, "A new pair makes the house harder to guess: move the thing instead");
        Assert.DoesNotContain(mutual, pair => !uses.Contains(pair));
        Assert.Empty(uses.Where(use => use.Key.From != use.Key.To && !mutual.Contains(use.Key))
            .Where(use => levels[use.Key.To] - levels[use.Key.From] is var down && (down > 0 || down == 0 && uses.Contains((use.Key.To, use.Key.From))))
            .SelectMany(static use => use.Select(file => $"{file} knows {use.Key.To}")));

        string[][] Names(string head) =>
        [
            .. tables.Single(table => table.Value.StartsWith(head, StringComparison.Ordinal)).Value.Split('\n').Skip(2)
                .Where(static line => line.Length > 0)
                .Select(static line => Regex.Matches(line.Split('|')[1], @"`(\w+)`").Select(static name => name.Groups[1].Value).ToArray()),
        ];
    }

    /// <summary>Which file of the game uses which of its folders, by a using or by a qualified name.</summary>
    private static IEnumerable<(string File, string Folder)> Uses() => Files().SelectMany(static file =>
    {
        var text = Read(file);
        var named = Regex.Matches(text, NAME).Where(static name => s_types.Contains($"Brannock.{name.Groups[1].Value}.{name.Groups[2].Value}"));
        return Regex.Matches(text, USING, RegexOptions.Multiline).Concat(named).Select(use => (file, use.Groups[1].Value));
    });

    private static string Read(string file) => File.ReadAllText(Path.Combine(s_game, file));

    private static IEnumerable<string> Files() => Directory.EnumerateFiles(s_game, "*.cs", SearchOption.AllDirectories)
        .Select(static file => Path.GetRelativePath(s_game, file).Replace('\\', '/'))
        .Where(static file => !file.StartsWith("obj/", StringComparison.Ordinal));
}
