/*
 * Composes one scene into a document of three lists: frames, the actions they run, and a sequence
 * that ties the frames together. Compose walks the rows of the scene, checks through Need that
 * what they name exists, and calls AddFrame for the title card, each sentence, each beat and each
 * deed. AddFrame numbers the frame and its actions and lets Staging work out the positions. The
 * sequence comes last, since it lists the ids of all frames. A missing name throws with the place
 * in the script, so no document comes out of a faulty scene.
 */
using System.Text.Json.Nodes;

namespace Brannock.Atelier.Packing.Stories;

/// <summary>
/// Puts the scenes of a script on the stage. The game shows all of a frame at once, so every sentence becomes a frame that
/// waits for the player, and every beat one that goes on by itself.
/// </summary>
/// <param name="actors">The pictures of actors that there are, with the height over the feet.</param>
/// <param name="has">Whether something that a scene names is there: a picture or a layout, a text or a reward.</param>
internal sealed class StoryScenes(IReadOnlyDictionary<string, double> actors, Func<string, string?> nameOf, Predicate<string> has)
{
    private const string Frames = "IPlotPointFrameData", Actions = "IPlotPointActionData", Sequences = "IPlotPointSequenceData";
    private const string NextFrame = "NextFramePlotPointActionData";

    public JsonObject Compose(Scene scene)
    {
        var document = new JsonObject { [Sequences] = new JsonArray(), [Frames] = new JsonArray(), [Actions] = new JsonArray() };
        // Rows[0] exists because StoryScript.Read refuses a scene without rows. The card appears
        // over the scenery and people of that row, without bubbles.
        if (scene.HasTitleCard)
            AddFrame(document, scene, scene.Rows[0], [], null, Step("CorvaneStageOpeningPlotPointActionData"), Step(NextFrame));
        foreach (var row in scene.Rows)
        {
            // The scenery may be named above the table, so its fault points there and not at the
            // row.
            Need(row.SceneryPlace, SceneryOf(row.Scenery));
            foreach (var role in row.Roles)
                Need(row.Place, role.Sprite);
            var said = new List<Line>();
            foreach (var line in row.Lines)
            {
                if (line.Speaker is null)
                {
                    // The bubbles so far stay during the beat, and NextFrame after the wait moves
                    // on without the player.
                    AddFrame(document, scene, row, said, null, Step("WaitPlotPointActionData", ("_seconds", line.Seconds)), Step(NextFrame));
                    continue;
                }
                // the other one's last sentence stays
                said = [.. said.Where(s => s.Speaker != line.Speaker).TakeLast(1), line];
                // No steps, so nothing moves this frame on and it waits for the player.
                AddFrame(document, scene, row, said, line.Speaker);
            }
            // Each deed has a frame of its own with the people of the row but no bubbles, and the
            // story goes on when it is done.
            foreach (var deed in DeedsOf(row)) AddFrame(document, scene, row, [], null, deed, Step(NextFrame));
        }
        document[Sequences]!.AsArray().Add(new JsonObject
        {
            ["$type"] = "PlotPointSequenceData", ["_id"] = scene.Id,
            ["_frameIds"] = new JsonArray([.. document[Frames]!.AsArray().Select(f => f!["_id"]!.DeepClone())]),
        });
        return document;
    }

    /// <summary>The actions that the column "Then" names, in its order.</summary>
    private IEnumerable<JsonObject> DeedsOf(Row row) =>
        row.Then.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(words => words.Split(' ') switch
        {
            ["tickling"] => Step("CorvaneBossFightPlotPointActionData"),
            [.., "chapter", "ends"] => Step("CorvaneAscensionPlotPointActionData"),
            ["page", var word] when word.Trim('`') is var page => Step("CorvaneInformationPlotPointActionData",
                ("_resource", Need(row.Place, page, $"Sprites/Tutorial/{page}", $"story.page.{page}.title", $"story.page.{page}.description"))),
            ["reward", var word] when word.Trim('`') is var id => Step("CorvaneRewardPlotPointActionData", ("_rewardId", Need(row.Place, id, id))),
            ["notification", "prompt"] => Step("CorvaneNotificationPromptPlotPointActionData"),
            ["jar", ..] => Step("CorvaneMementoRewardPlotPointActionData"),
            ["board"] => Step("CorvaneCoolKidsListPlotPointActionData"),
            _ => throw Row.Fault(row.Place, $"\"{words}\" is nothing that can follow a frame"),
        });

    private void AddFrame(JsonObject document, Scene scene, Row row, List<Line> said, Role? speaker, params JsonObject[] steps)
    {
        var frames = document[Frames]!.AsArray();
        // The number is the place in the list, title card included: the third frame of cloud_001
        // is cloud_001.03, and its first action cloud_001.03.1.
        string id = $"{scene.Id}.{frames.Count + 1:00}";
        for (int i = 0; i < steps.Length; i++)
        {
            steps[i]["_id"] = $"{id}.{i + 1}";
            document[Actions]!.AsArray().Add(steps[i]);
        }
        // The height is taken from the neutral face whatever the role shows, so bubbles keep their
        // place when the expression changes. An actor without that picture counts as 0 high.
        var stage = new Staging(row.Scenery, scene.IsAboveBusiness,
            role => actors.GetValueOrDefault((role with { Face = "neutral" }).Sprite));
        frames.Add(new JsonObject
        {
            ["$type"] = "PlotPointFrameData", ["_id"] = id, ["_sceneryPrefab"] = SceneryOf(row.Scenery),
            ["_actionIds"] = new JsonArray([.. steps.Select(s => s["_id"]!.DeepClone())]),
            ["_imageActorData"] = new JsonArray([.. row.Roles.Select(r => stage.Place(r, r == speaker))]),
            ["_speechBubbleActorData"] =
                new JsonArray([.. said.Select(s => stage.Say(s, nameOf(s.Speaker!.Actor) ?? s.Name, FreshnessOf(s)))]),
        });

        // Only the newest line can be fresh: 1 while its speaker talks, 0 during a beat, when it
        // merely stays. Earlier ones get -1. With nothing said this isn't called, so said[^1]
        // exists.
        int FreshnessOf(Line line) => line != said[^1] ? -1 : speaker is null ? 0 : 1;
    }

    /// <summary>
    /// Without parts the name itself must exist; with parts each of them must, as a page needs its
    /// picture, title and description. The name comes back, so that a check can stand where the
    /// value is used.
    /// </summary>
    private string Need(string place, string name, params string[] parts) => Array.Find(parts is [] ? [name] : parts, part => !has(part)) is { } missing
        ? throw Row.Fault(place, $"there is no {missing}")
        : name;

    /// <summary>
    /// The step has no id until AddFrame gives it one. It then belongs to the document, so every
    /// frame needs new steps.
    /// </summary>
    private static JsonObject Step(string type, params (string Field, JsonNode Value)[] fields)
    {
        var step = new JsonObject { ["$type"] = type };
        foreach (var (field, value) in fields) step[field] = value;
        return step;
    }

    /// <summary>
    /// Both the check in Compose and the frame go through here, so the path that was checked is the
    /// one written.
    /// </summary>
    private static string SceneryOf(string name) => name switch
    {
        "puddle_lane" or "terrace" or "in_game" => $"PlotPoints/Backgrounds/{name}",
        _ => $"Sprites/UI/InGameLoading/{name}",
    };
}
