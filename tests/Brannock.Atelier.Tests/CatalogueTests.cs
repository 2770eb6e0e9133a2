/*
 * Compares the paths listed in a documentation page with the names of the drawn sprites, in both
 * directions. Listed takes the backquoted texts from table rows, Spread expands their braces, and
 * Named fills their blanks from Words, so one row can stand for many names. The second test covers
 * just the names under Sprites and PlotPoints; others may be drawn without being listed.
 */
using System.Text.RegularExpressions;
using Brannock.Atelier.Art;

namespace Brannock.Atelier.Tests;

/// <summary>docs/sprites.md lists every path under which the game looks for a picture. It and the art must agree.</summary>
public partial class CatalogueTests
{
    /// <summary>
    /// Each dictionary is one consistent filling: neighbour and costume come as a pair, so no name
    /// joins an animal to a costume that it doesn't have.
    /// </summary>
    private static readonly Dictionary<string, string>[] Words =
    [
        .. Business.All.Select(b => new Dictionary<string, string> { ["business"] = b.Word }),
        .. Animal.All.SelectMany(a => a.Costumes, (a, c) => new Dictionary<string, string> { ["neighbour"] = a.Id, ["costume"] = c.Id }),
        .. Cloud.All.SelectMany(c => new[] { c.Sulk, "beaming" }, (c, f) => new Dictionary<string, string> { ["cloud"] = c.Id, ["face"] = f }),
    ];

    private static readonly string Documented = File.ReadAllText(Path.Combine(Repository.Root, "docs", "sprites.md"));

    [Fact]
    public void Every_sprite_that_the_game_asks_for_is_drawn() => None(Listed(Documented).Except(Drawn.Names));

    [Fact]
    public void Every_sprite_with_a_path_is_documented() =>
        None(Drawn.Names.Where(n => n.Split('/')[0] is "Sprites" or "PlotPoints").Except(Listed(Documented)));

    private static void None(IEnumerable<string> names) => Assert.True(!names.Any(), string.Join('\n', names.Order()));

    /// <summary>
    /// Only the first cell counts; it has index 1 because Split puts the empty text before the
    /// first bar at 0. Distinct is needed since a name with just the neighbour blank comes up once
    /// for each costume.
    /// </summary>
    private static IEnumerable<string> Listed(string page) => page.Split('\n').Where(l => l is ['|', ' ', '`', ..])
        .SelectMany(l => Quoted().Matches(l.Split('|')[1])).SelectMany(m => Spread(m.Groups[1].Value)).SelectMany(Named).Distinct();

    /// <summary>a_{b,c} becomes a_b and a_c.</summary>
    private static IEnumerable<string> Spread(string text) => Braces().Match(text) is { Success: true } m
        ? m.Groups[1].Value.Split(',').SelectMany(choice => Spread(text[..m.Index] + choice + text[(m.Index + m.Length)..]))
        : [text];

    /// <summary>The name for each business, neighbour or cloud, if it speaks of them.</summary>
    private static IEnumerable<string> Named(string text)
    {
        var blanks = Blanks().Matches(text).Select(m => m.Groups[1].Value).Distinct().ToList();
        // A dictionary must know all blanks of the text: cloud and face together give two names
        // for each cloud, while business and cloud together give none.
        return blanks.Count == 0 ? [text]
            : Words.Where(w => blanks.All(w.ContainsKey)).Select(w => Blanks().Replace(text, m => w[m.Groups[1].Value]));
    }

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Quoted();

    /// <summary>
    /// The match can't contain braces, so nested ones are resolved from the inside: a_{b,c{1,2}}
    /// first becomes a_{b,c1} and a_{b,c2}.
    /// </summary>
    [GeneratedRegex(@"\{([^{}]*)\}")]
    private static partial Regex Braces();

    [GeneratedRegex("<([a-z]+)>")]
    private static partial Regex Blanks();
}
