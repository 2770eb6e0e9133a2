using System.Text.RegularExpressions;

namespace Brannock.Atelier.Tests;

/// <summary>docs/sprites.md lists every path under which the game looks for a picture. It and the art must agree.</summary>
public partial class CatalogueTests
{
    private static readonly Dictionary<string, string>[] Words =
    [
        .. Each("business",
            "puddle_course", "kettle_cart", "umbrella_clinic", "duck_ferry", "sock_dryer", "rainbow_kiosk", "snail_derby", "cloud_laundry",
            "balloon_post", "thunder_theatre", "moon_bakery", "lighthouse_disco"),
        .. Pairs("neighbour", "costume",
            "splash standard diver", "bramble standard pyjamas", "ribb standard", "waddlesworth standard", "gale standard",
            "sockwell standard carnival", "henrietta standard", "prisma standard detective", "lunetta standard",
            "barnaby_e1 standard swimmer", "odette_e2 standard", "tilly_e3 standard captain"),
        .. Pairs("cloud", "face",
            "humphrey sulky beaming", "sister sulky beaming", "fog lost beaming", "thunderhead hiccup beaming", "twin_left sulky beaming",
            "twin_right sulky beaming", "shy shy beaming"),
    ];

    private static readonly string Documented = File.ReadAllText(Path.Combine(Repository.Root, "docs", "sprites.md"));

    [Fact]
    public void Every_sprite_that_the_game_asks_for_is_drawn() => None(Listed(Documented).Except(Drawn.Names));

    [Fact]
    public void Every_sprite_with_a_path_is_documented() =>
        None(Drawn.Names.Where(n => n.Split('/')[0] is "Sprites" or "PlotPoints").Except(Listed(Documented)));

    private static void None(IEnumerable<string> names) => Assert.True(!names.Any(), string.Join('\n', names.Order()));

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
        return blanks.Count == 0 ? [text]
            : Words.Where(w => blanks.All(w.ContainsKey)).Select(w => Blanks().Replace(text, m => w[m.Groups[1].Value]));
    }

    private static IEnumerable<Dictionary<string, string>> Each(string blank, params string[] words) =>
        words.Select(w => new Dictionary<string, string> { [blank] = w });

    private static IEnumerable<Dictionary<string, string>> Pairs(string blank, string second, params string[] lines) =>
        lines.Select(l => l.Split(' ')).SelectMany(w => w.Skip(1).Select(s => new Dictionary<string, string> { [blank] = w[0], [second] = s }));

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex Quoted();

    [GeneratedRegex(@"\{([^{}]*)\}")]
    private static partial Regex Braces();

    [GeneratedRegex("<([a-z]+)>")]
    private static partial Regex Blanks();
}
