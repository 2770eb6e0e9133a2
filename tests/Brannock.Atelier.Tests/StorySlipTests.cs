/*
 * Tests that a slip in the stories is reported with its file, its line and a fitting message.
 * Copy, shared by the tests of the class, holds a temporary copy of the real assets and the
 * untouched text in Stories. Each test writes a whole version of that text to the copied file and
 * composes the scenes from it, so a slip from one test doesn't reach the next. The shared file
 * relies on xUnit running the tests of one class one after another.
 */
using System.Text.RegularExpressions;
using Brannock.Atelier.Packing;

namespace Brannock.Atelier.Tests;

/// <summary>Slips that people make in the tables of the game's own stories.</summary>
public sealed class StorySlipTests(StorySlipTests.Copy copy) : IClassFixture<StorySlipTests.Copy>
{
    /// <param name="at">What stands in the line that is named, if it isn't the slip.</param>
    [Theory]
    [InlineData("### `cloud_003`", "## `cloud_003`", "should read like ### `cloud_001`")]
    [InlineData("### `cloud_003`", "cloud_003", "there is no heading", "*Plays:* the player goes to find the sun at the end of chapter 3")]
    [InlineData("### `cloud_003`", "### `cloud_002`", "there is a scene `cloud_002` already")]
    [InlineData("*Plays:* chapter 3 begins", "Plays: chapter 3 begins", "before its table a scene says when it plays", "| # | Scenery | Left | Right | Bubbles | Then |\n|---|---|---|---|---|---|\n| 1 | `stage_003`")]
    [InlineData("*Scenery:* `stage_003`", "*Scenery:* stage_003", "it should say the scenery")]
    [InlineData("| 1 | `stage_003` |", "| 1 | `stage_03` |", "stage_03")]
    [InlineData("the end of chapter 3. *Scenery:* `terrace`", "the end of chapter 3. *Scenery:* `terace`", "there is no Sprites/UI/InGameLoading/terace")]
    [InlineData("| 1 | `stage_003` |", "1 | `stage_003` |", "should begin with | 1 |")]
    [InlineData("| 2 | `stage_003` |", "| 3 | `stage_003` |", "should begin with | 2 |")]
    [InlineData("| 2 | `stage_003` |", "| 2 | `stage_003`", "the row has 5 cells, and the table 6 columns")]
    [InlineData("| # | Scenery | Left |", "| # | Scenery | Lefft |", "there is no column Lefft")]
    [InlineData("`tilly_e3` surprised", "`tilly_e3` suprised", "there is no PlotPoints/Actors/tilly_e3/standard/tilly_e3.standard.suprised")]
    [InlineData("**Tilly:** Grandma", "**Tily:** Grandma", "Tily speaks but isn't there")]
    [InlineData("<br>**Odette:** Not until it dries.", "<br/>**Odette:** Not until it dries.", "should read like **Tilly:** Hello!")]
    [InlineData("…0.8 s<br>**Tilly:** So", "…08 s<br>**Tilly:** So", "should read like")]
    [InlineData("page `tickling`", "page `tickeling`", "there is no Sprites/Tutorial/tickeling")]
    [InlineData("reward `pearls_100`", "reward `pearls_1000`", "there is no pearls_1000")]
    [InlineData("then the chapter ends |", "then the chapter end |", "is nothing that can follow a frame")]
    public void A_slip_is_named_with_its_line(string right, string wrong, string fault, string? at = null)
    {
        // Only the first occurrence is replaced, so the text to find must be long enough to hit
        // the intended place.
        int place = copy.Stories.IndexOf(right, StringComparison.Ordinal);
        // The cases quote the real stories, so an edit there can leave a case without its text;
        // this tells that apart from a slip that went unreported.
        Assert.True(place >= 0, $"The stories have no {right} any more");
        string text = copy.Stories[..place] + wrong + copy.Stories[(place + right.Length)..];
        File.WriteAllText(copy.File, text);

        string message = Assert.Throws<FormatException>(copy.Compose).Message;

        int line = 1 + text[..(at is null ? place : text.IndexOf(at, StringComparison.Ordinal))].Count(c => c == '\n');
        Assert.StartsWith($"{copy.File}({line}): error STORY: ", message, StringComparison.Ordinal);
        Assert.Contains(fault, message, StringComparison.Ordinal);
    }

    /// <summary>Programs that format Markdown give all cells of a column the same width.</summary>
    [Fact]
    public void Tables_may_be_padded()
    {
        // Widens the cells first and then the separators: | # | becomes | #   | and |---| becomes
        // | :--- |. The pattern takes only lines that begin with a bar, so prose stays as it is.
        string padded = Regex.Replace(copy.Stories, @"^\|.*", static row => row.Value.Replace(" |", "   |").Replace("|---", "| :--- "), RegexOptions.Multiline);
        // Makes sure that the padding took place, or the comparison below would prove nothing.
        Assert.Contains("| #   |", padded, StringComparison.Ordinal);
        // Puts the untouched text back first, since an earlier test may have left a slip in the
        // file.
        File.WriteAllText(copy.File, copy.Stories);
        byte[] scenes = copy.Compose();
        File.WriteAllText(copy.File, padded);
        Assert.Equal(scenes, copy.Compose());
    }

    public sealed class Copy : IDisposable
    {
        private readonly string _assets = Directory.CreateTempSubdirectory("brannock-stories-").FullName;

        public Copy()
        {
            string original = Repository.Asset("");
            foreach (string folder in (string[])["data", "layouts", "stories", "texts"])
                foreach (string file in Directory.GetFiles(Path.Combine(original, folder), "*", SearchOption.AllDirectories))
                {
                    string copy = Path.Combine(_assets, Path.GetRelativePath(original, file));
                    Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                    // The property File hides the class of that name in here, hence the full name.
                    System.IO.File.Copy(file, copy);
                }
            Stories = System.IO.File.ReadAllText(File);
            // The untouched stories must compose without a fault. If they don't, the fixture fails
            // here, before any slip can be blamed.
            Compose();
        }

        public string File => Path.Combine(_assets, "stories", "stories.md");
        public string Stories { get; }

        /// <summary>
        /// The stories and other assets come from the copy, but the art comes from the repository's
        /// build output, which must exist.
        /// </summary>
        public byte[] Compose() => ServerContent.ScenesOf(_assets, Repository.Artifacts("content/art")).Pack();

        public void Dispose() => Directory.Delete(_assets, recursive: true);
    }
}
