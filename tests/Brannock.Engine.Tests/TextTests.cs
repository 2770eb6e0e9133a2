/*
 * Checks how text is measured, slanted, read for tags and broken into lines, mostly on TextLayout,
 * Slant and Markup alone, with no program running. Widths are compared with each other or held to
 * a range, so few numbers of the font itself are written down here. Only the label test needs a
 * Stage, because a Label lives on a node with a place of its own; that Stage also fails the test
 * if an error is logged.
 */
using System.Numerics;
using System.Text;

namespace Brannock.Engine.Tests;

public sealed class TextTests
{
    [Theory]
    [InlineData("T", "o", false, true)]
    [InlineData("T", "o", true, true)]
    [InlineData("A", "V", true, true)]
    [InlineData("Y", "o", true, true)]
    [InlineData("H", "H", false, false)]
    [InlineData(" ", "V", false, false)]
    [InlineData("T", "<b>o", false, false)]
    public void A_pair_moves_together_where_the_font_says_so(string left, string right, bool bold, bool isKerned)
    {
        var pair = Of(left + right);
        // What kerning saves is the width of both parts alone less the width of the pair. At size
        // 100 a kerned pair must save 2 to 20 units and others nothing beyond rounding. In the
        // last row the style changes between the letters, which must end the kerning.
        var saved = Of(left).Size.X + Of(right).Size.X - pair.Size.X;
        Assert.InRange(saved, isKerned ? 2 : -0.01, isKerned ? 20 : 0.01);

        TextLayout Of(string text) => new(new(text, 100, bold, EqualDigits: true));
    }

    [Theory]
    [InlineData(11)]
    [InlineData(80)]
    public void A_slanted_letter_leans_to_the_right_and_keeps_its_ink_and_its_place(int size)
    {
        // The source is a solid bar 3 pixels wide. At size 80 it runs from 80 rows above the
        // baseline to 20 below, 100 rows in all; at size 11 integer division makes that 13.
        var (top, height) = (-size, size + size / 4);
        var (left, width) = Slant.Measure(0, top, 3, height, size);
        var pixels = new byte[width * height];
        Slant.Draw([.. Enumerable.Repeat((byte)255, 3 * height)], top, 3, height, size, pixels, width);

        var rows = pixels.Chunk(width).ToArray();
        // Slanting may spread the ink over neighbouring pixels but not lose any: each row must
        // still add up to 3 x 255 = 765.
        Assert.All(rows, static row => Assert.Equal(3 * 255, row.Sum(static cover => cover), 1.0));
        Assert.Equal(0.21, (Middle(rows[0]) - Middle(rows[^1])) / (height - 1), 0.01);
        // This row lies a quarter of the size above the baseline, at size 80 row 60 or 20 pixels
        // up. There the middle of the ink must stay at 1, the centre of columns 0 to 2, so the
        // lean turns about this height.
        Assert.Equal(1, left + Middle(rows[size - size / 4]), 0.5);

        // Weighs each column by its cover, so that shifts smaller than a pixel show as well.
        static double Middle(byte[] row) => row.Select(static (cover, x) => (double)cover * x).Sum() / row.Sum(static cover => cover);
    }

    /// <summary>
    /// Relative sizes build on the size in force: from 40, +10 gives 50, 50% gives 25 and -5 gives
    /// 20. Closing tags needn't nest, since each ends only its own kind, and one without an opening
    /// is dropped. Tags that are unknown or hold no usable value stay in the text as they were
    /// written.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain[40]")]
    [InlineData("a<size=20>b</size>c", "a[40] b[20] c[40]")]
    [InlineData("<size=+10>a<size=50%>b<size=-5>c", "a[50] b[25] c[20]")]
    [InlineData("<color=#F00>a<color=#0f08>b</color>c</color>d", "a[40 FF0000FF] b[40 00FF0088] c[40 FF0000FF] d[40]")]
    [InlineData("<color=#102030>a<color=\"#10203040\">b", "a[40 102030FF] b[40 10203040]")]
    [InlineData("<b>a<size=20>b</b>c", "a[40 b] b[20 b] c[20]")]
    [InlineData("<link=help>a</link></b>", "a[40 >help]")]
    [InlineData("<i>a<b>b</i>c", "a[40 i] b[40 b i] c[40 b]")]
    [InlineData("1 < 2 <3 <u>x</u> <size=NaN>", "1 < 2 <3 <u>x</u> <size=NaN>[40]")]
    public void Tags_change_what_follows_and_may_stay_open(string text, string expected)
    {
        var runes = new List<StyledRune>();
        Markup.Read(text, true, 40, false, runes);
        var found = new StringBuilder();
        for (var i = 0; i < runes.Count; i++)
        {
            var (rune, size, bold, color, link, slanted) = runes[i];
            found.Append(rune);
            // Gives the next rune this one's character, so that the comparison sees only the
            // style. The style is thus written once, behind the last rune of a run.
            if (i + 1 < runes.Count && runes[i + 1] with { Rune = rune } == runes[i]) continue;
            found.Append(FormattableString.Invariant($"[{size}"));
            if (color is { } c) found.Append(FormattableString.Invariant($" {c.R:X2}{c.G:X2}{c.B:X2}{c.A:X2}"));
            found.Append(bold ? " b" : "").Append(slanted ? " i" : "").Append(link is null ? "" : $" >{link}").Append("] ");
        }
        Assert.Equal(expected, found.ToString().TrimEnd());
    }

    [Fact]
    public void Lines_break_between_words_and_inside_a_word_only_when_it_is_too_long()
    {
        // The measured width gets 0.1 more below, so that rounding can't break a line that just
        // fits.
        var width = new TextLayout(new("Market Square", 40)).Size.X;
        Assert.Equal(1, new TextLayout(new("Market Square", 40, Width: width + 0.1f)).LineCount);
        var broken = new TextLayout(new("Market Square in the rain", 40, Width: width + 0.1f));
        Assert.Equal((2, true), (broken.LineCount, broken.Size.X <= width + 0.1f));
        Assert.Equal(3, new TextLayout(new("one\n\nthree", 40)).LineCount);
        var long1 = new TextLayout(new("Umbrellaumbrellaumbrella", 40, Width: 100));
        Assert.True(long1.LineCount > 3 && long1.Size.X <= 100);
    }

    [Fact]
    public void Digits_of_a_counter_stand_in_equal_cells()
    {
        // Shows that the digits differ in width by themselves; without this the next check could
        // pass although nothing was evened out.
        Assert.NotEqual(Width("111", false), Width("888", false));
        Assert.Equal(Width("111", true), Width("888", true));
        // A cell is 0.58 of the size wide, so three digits at size 50 take 87 units.
        Assert.Equal(3 * 0.58f * 50, Width("123", true), 0.01f);

        static float Width(string text, bool equal) => new TextLayout(new(text, 50, EqualDigits: equal)).Size.X;
    }

    [Fact]
    public void A_label_shrinks_into_its_place_and_finds_links_on_the_screen()
    {
        Label label = null!;
        using var stage = new Stage(root =>
        {
            label = Stage.Box(root, "Text", 100, 200, 400, 200).Add<Label>();
            (label.SmallestSize, label.LargestSize, label.Wrap) = (10, 60, true);
        });
        label.Text = "Short";
        Assert.Equal(60, label.Layout.Spec.Size);
        label.Text = "A sentence that needs far more room than one line of this label has, so that it must become smaller";
        Assert.InRange(label.Layout.Spec.Size, 20, 59);
        Assert.True(label.Layout.Size.X <= 400 && label.Layout.Size.Y <= 200);

        label.Text = "see <link=rules>the rules</link> here";
        label.Wrap = false;
        // The box's position is also the middle of its text, where the link stands. The second
        // point lies 5 units inside the left end, on "see", and the third 80 units off the line.
        var middle = new Vector2(100, 200);
        Assert.Equal("rules", label.LinkAt(middle));
        Assert.Null(label.LinkAt(middle - new Vector2(label.Layout.Size.X / 2 - 5, 0)));
        Assert.Null(label.LinkAt(middle + new Vector2(0, 80)));
    }
}
