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

    [Theory]
    [InlineData("Composition", "Composition Debug"), InlineData("Debug", "Composition Debug")]
    public void Only_the_wiring_knows_the_wiring(string folder, string allowed) =>
        Assert.DoesNotContain(Uses(), use => use.Folder == folder && !allowed.Split(' ').Contains(use.File.Split('/')[0]));

    [Fact]
    public void The_toolbox_knows_no_other_folder() =>
        Assert.DoesNotContain(Uses(), static use => use.File.StartsWith("App/", StringComparison.Ordinal));

    [Fact]
    public void Folders_use_each_other_only_where_the_architecture_page_says_why()
    {
        string[] allowed =
        [
            "Ui Accounts Cards Progression Startup Store Story World", "Content Cards Progression Store World",
            "Analytics Offers Progression Store World", "Store Cards Offers Progression World", "Story Cards Progression World",
            "Cards Progression World", "Progression World", "Offers Cards Events", "Debug Composition",
        ];
        var pairs = allowed.Select(static row => row.Split(' ')).SelectMany(static row => row[1..].Select(other => (row[0], other)))
            .ToHashSet();
        var uses = Uses().Select(static use => (From: use.File.Split('/')[0], To: use.Folder))
            .Where(static use => use.From != use.To).ToHashSet();

        Assert.DoesNotContain(uses, use => uses.Contains((use.To, use.From)) && !pairs.Contains(use) && !pairs.Contains((use.To, use.From)));
    }

    /// <summary>Which file of the game uses which of its folders.</summary>
    private static IEnumerable<(string File, string Folder)> Uses()
    {
        var game = Path.Combine(ContentFiles.Need("texts/English.json"), "..", "..", "..", "src", "Brannock");
        var root = Path.GetFullPath(game);
        var folders = Directory.GetDirectories(root).Select(Path.GetFileName).ToHashSet();
        return from file in Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
            from Match use in Regex.Matches(File.ReadAllText(file), @"^using Brannock\.(\w+);", RegexOptions.Multiline)
            where folders.Contains(use.Groups[1].Value)
            select (Path.GetRelativePath(root, file).Replace('\\', '/'), use.Groups[1].Value);
    }
}
