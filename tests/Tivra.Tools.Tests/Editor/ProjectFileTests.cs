/*
 * Checks that the editor and the story files on disk stay in step when a text is edited by hand, a
 * frame is deleted, a single record is saved or a database is refreshed from its collection. The
 * tests act through the dialogs or call the editor directly, then compare file snapshots or
 * restart and load again.
 */
namespace Tivra.Tools.Tests;

public sealed class ProjectFileTests : EditorTest
{
    [Fact]
    public void A_text_changed_by_hand_is_not_saved_over_and_comes_with_the_next_load()
    {
        var path = Path.Combine(Stories, "scenes", "welcome.json");
        Load("welcome");
        File.WriteAllText(path, File.ReadAllText(path).Replace("This story plays", "Written by hand"));
        // Taken after the edit by hand, so that equality below proves the refused save left that
        // edit alone.
        var files = Files();

        SaveAs("welcome");
        Assert.Contains("has changed since it was loaded", Text("Popup//BodyText"));
        Assert.Equal(files, Files());

        // The first tap dismisses the message and the second leaves the save dialog, so that the
        // menu can be used for the new load.
        Tap("Popup//ConfirmButton", "CancelButton");
        Load("welcome");
        Tap("CopyButton");
        SaveAs("welcome");
        Restart();
        Load("welcome");
        // The changed text is in the first frame and therefore also in its copy. The old second
        // frame, now third, never had it.
        Assert.Equal([true, true, false], Frames.Select(frame => frame.Contains("Written by hand")));
    }

    [Fact]
    public void A_deleted_frame_leaves_its_sequence_but_the_only_one_stays()
    {
        Load("welcome");
        var second = Frames[1];

        Editor.DeleteFrameAsset("welcome_F00");
        // The first deletion has left welcome with this single frame, so this one is refused with
        // the message checked below.
        Editor.DeleteFrameAsset("welcome_F01");

        Assert.Equal("The frame was not deleted", Text("Popup//TitleText"));
        // Files holds paths and contents, so this also rules out a leftover reference to the id
        // inside another file.
        Assert.DoesNotContain(Files(), file => file.Contains("welcome_F00"));
        Restart();
        Load("welcome");
        Assert.Equal([second], Frames);
    }

    /// <summary>
    /// A record that is already stored stays in its file: wait_1_second goes to actions.json
    /// although another path is given. The id pause has no file yet, so the path decides. A null
    /// marks a refusal, for a path outside the folder or a file that holds no story.
    /// </summary>
    [Theory]
    [InlineData("pause", "actions.json", "actions.json")]
    [InlineData("pause", "scenes/more.json", "scenes/more.json")]
    [InlineData("wait_1_second", "elsewhere.json", "actions.json")]
    [InlineData("pause", "../outside.json", null)]
    [InlineData("pause", "notes.json", null)]
    public void A_single_record_is_saved_in_its_own_file_or_at_its_path(string id, string path, string? savedIn)
    {
        File.WriteAllText(Path.Combine(Stories, "notes.json"), "Dear diary");
        var before = Files();

        var isSaved = Editor.SaveAsset(new PlotPointActionDataAsset(new WaitPlotPointActionData(id, 77)), path);

        Assert.Equal(savedIn is not null, isSaved);
        if (savedIn is null) Assert.Equal(before, Files());
        else Assert.Contains("77", File.ReadAllText(Path.Combine(Stories, savedIn)));
    }

    [Fact]
    public void A_database_follows_its_collection()
    {
        New();
        Editor.SaveSequence("stories_2", "farm_bought", "harvest", "");
        var database = new PlotPointDatabase(new());

        Editor.UpdateDatabaseWithCollection(database, "stories_2");
        Assert.Equal(("stage_2", "harvest"), (database.associatedStageId, Assert.Single(database.sequences)!.id));

        // The sequence welcome belongs to stories_1, so removing it from stories_2 must not touch
        // it. The last two checks rely on that.
        Editor.DeleteSequenceFromCollection("welcome", "stories_2");
        Editor.DeleteSequenceFromCollection("first_goal", "stories_1");
        Editor.DeleteSequenceAsset("first_goal");
        Editor.UpdateDatabaseWithCollection(database, "stories_1");
        Assert.Equal("welcome", Assert.Single(database.sequences)!.id);
        Assert.Equal("welcome", Assert.Single(database.sequenceCollection.data!.activators).plotPointSequenceId);
    }
}
