/*
 * Checks the way from a story table in Markdown to the JSON frames of its scene. A test writes its
 * script to a temporary file, StoryScript.Read turns that into stories, and Frames hands the first
 * of them to StoryScenes.Compose. xUnit makes a new instance for each test case, so no two cases
 * share the file.
 */
using System.Text.Json.Nodes;
using Brannock.Atelier.Packing.Stories;

namespace Brannock.Atelier.Tests;

public sealed class StoryTests : IDisposable
{
    private readonly string _file = Path.GetTempFileName();

    public void Dispose() => File.Delete(_file);

    [Fact]
    public void Every_sentence_becomes_a_frame_and_a_beat_goes_on_by_itself()
    {
        var frames = Frames("| 1 | `tilly_e3` happy → | `fog` lost ↓ | **Tilly:** Hello!<br>…0.8 s<br>**Fog:** Hello?<br>**Tilly:** Bye! | tickling |");
        // Three sentences and a beat give five frames: the 0.8 s beat has one of its own, which
        // still shows Hello!, and an empty one closes the scene. A bubble stays on beside the next
        // speaker's, hence Hello!|Hello? and then Hello?|Bye!.
        Assert.Equal(["Hello!", "Hello!", "Hello!|Hello?", "Hello?|Bye!", ""], frames.Select(f => string.Join('|', f["_speechBubbleActorData"]!.AsArray().Select(b => (string)b!["_text"]!))));
        Assert.Equal([0, 2, 0, 0, 2], frames.Select(f => f["_actionIds"]!.AsArray().Count));
        Assert.Equal(["1", "0", "-1 1", "-1 1", ""],
            frames.Select(f => string.Join(' ', f["_speechBubbleActorData"]!.AsArray().Select(b => b!["_layerOffset"]))));
        Assert.Equal("Miss Tilly", (string)frames[0]["_speechBubbleActorData"]![0]!["_speaker"]!);
    }

    [Fact]
    public void What_plays_after_the_tickling_goes_on_with_the_scene_before()
    {
        Write("| 1 | `fog` lost ↓ | | **Fog:** Oh! | tickling |", "", "### `sunshine`", "", "*Plays:* after the tickling. *Scenery:* `rooftops`.", "",
            "| # | Left | Right | Bubbles | Then |", "|---|---|---|---|---|", "| 1 | `fog` beaming ↓ | | **Fog:** Ha! | |");
        // Read joins the second section's row to the story that it follows, so one story with two
        // rows comes back and sunshine gets no entry.
        Assert.Equal(("cloud", 2), (Assert.Single(StoryScript.Read(_file)).Id, StoryScript.Read(_file)[0].Rows.Count));
    }

    [Theory]
    [InlineData("| 1 | `tilly_e3` happy → | | **Fog:** Hello! | |", "Fog speaks but isn't there")]
    [InlineData("| 1 | tilly happy | | **Tilly:** Hello! | |", "\"tilly happy\" should read like")]
    [InlineData("| 1 | `tilly_e3` happy → | | Hello! | |", "\"Hello!\" should read like")]
    [InlineData("| 1 | `fog` lost ↓ | | **Fog:** Oh! | tickeling |", "\"tickeling\" is nothing that can follow")]
    public void A_slip_of_the_pen_is_named_with_its_line(string row, string fault)
    {
        Assert.Contains($"{_file}(7): error STORY: {fault}", Assert.Throws<FormatException>(() => Frames(row)).Message);
    }

    private JsonObject[] Frames(string row)
    {
        Write(row);
        var scenes = new StoryScenes(new Dictionary<string, double>(), actor => actor == "tilly_e3" ? "Miss Tilly" : null, _ => true);
        return [.. scenes.Compose(StoryScript.Read(_file)[0])["IPlotPointFrameData"]!.AsArray().Select(f => f!.AsObject())];
    }

    private void Write(params string[] rows) => File.WriteAllLines(_file,
        ["### `cloud`", "", "*Plays:* when it rains. *Scenery:* `rooftops`.", "", "| # | Left | Right | Bubbles | Then |", "|---|---|---|---|---|", .. rows]);
}
