/*
 * Checks what saving and deleting do to the story files: the round trip of a sequence, the choices
 * in the save dialog, and the ids, files and folders that have to be refused. A test usually takes
 * a snapshot of the files or frames, acts, and then compares it or restarts to read everything
 * back from disk. Several tests first plant a file, folder or link in the Stories folder to get in
 * the way.
 */
namespace Tivra.Tools.Tests;

public sealed class SavingTests : EditorTest
{
    [Fact]
    public void A_new_sequence_comes_back_unchanged_also_after_a_copy_and_the_sample_plays_it()
    {
        New();
        Confirm("SceneryButton", "SwapSceneryButton", "rooftops");
        Tap("ActorButton", "AddSpeechBubbleActorButton", "Handle1//LayerButton");
        Choose("LayerDropdown", "Foreground");
        Host.Find("OffsetSlider").Need<Slider>().Value = 3;
        Tap("ConfirmButton", "CopyButton", "CopyButton", "Frame02", "RightButton");
        // From here the three frames differ: the second was panned, the third gets a text actor
        // and the first gets a wait. Frames that came back in the wrong order would be noticed.
        Tap("Frame03", "ActorButton", "AddTextActorButton", "Frame01");
        AddAction("wait_1_second");
        var three = Frames;
        SaveAs("harvest");

        Restart();
        Load("harvest");
        Assert.Equal(three, Frames);
        Assert.Equal(3, three.Distinct().Count());
        Assert.Equal("Foreground + 3", Host.Find("ActorRoot").GetInChildren<PlotPointBaseActor>()!.GetLayerText());
        // A copy in front shifts the later frames by one place, so saving under the same id has to
        // keep them apart from the records already stored.
        Tap("CopyButton");
        SaveAs("harvest");
        Restart();
        Load("harvest");
        Assert.Equal([three[0], .. three], Frames);

        // The sample runs on the files the editor wrote: buying the farm starts harvest, with the
        // three frames and the copy.
        Start(SamplePage.Tool, "Story");
        Tap("ContinueButton", "ContinueButton", "farm//BuyButton");
        var player = The<PlotPointController>();
        Assert.Equal(("harvest", 4, true), (player.sequence!.id, player.frameCount, player.isPlaying));
    }

    [Fact]
    public void A_saved_id_locks_the_choices_and_another_one_brings_the_picks_back()
    {
        New();
        Tap("SequenceButton", "SaveSequenceButton");
        // This pick has to survive the typing of a stored id further down.
        Choose("CollectionsDropdown", "stories_2");

        // The id is already stored, so the dialog shows the collection and condition it has there
        // and lets neither be changed.
        Type("IdInput", "welcome");
        Assert.Equal(("stories_1", "stage_begins"), (Text("CollectionsDropdown"), Text("ActivationConditionDropdown")));
        Assert.False(CanUse("CollectionsDropdown") || CanUse("ActivationConditionDropdown") || CanUse("FileLocationButton"));

        // The 2 is appended and gives welcome2, an unused id, so the fields unlock and return to
        // the earlier pick.
        Host.Type("2");
        Assert.Equal(("stories_2", "farm_bought"), (Text("CollectionsDropdown"), Text("ActivationConditionDropdown")));
        Tap("FileLocationButton");
        Choose("FolderChooser//Dropdown", "scenes");
        Tap("FolderChooser//ConfirmButton", "ConfirmButton");
        Assert.Equal("scenes/welcome2.json", Editor.GetPathOfSequence("welcome2"));
        Assert.Equal("stories_2", Editor.GetCollectionForSequence("welcome2")!.id);
    }

    /// <summary>
    /// An id becomes a file name, so separators, a double dot and a leading dot are refused.
    /// "Stories" differs only in case from the existing stories.json and counts as the same file.
    /// The id welcome is taken by a sequence other than the new one being saved.
    /// </summary>
    [Theory]
    [InlineData("", "An ID is made of")]
    [InlineData("../out", "An ID is made of")]
    [InlineData("a..b", "An ID is made of")]
    [InlineData("a/b", "An ID is made of")]
    [InlineData(".hidden", "An ID is made of")]
    [InlineData("Stories", "There is a file Stories.json already")]
    [InlineData("welcome", "Sequence with ID \"welcome\" already exists in collection stories_1")]
    public void An_id_that_would_harm_a_file_is_refused(string id, string message)
    {
        New();
        var before = Files();

        SaveAs(id);

        Assert.Contains(message, Text("Popup//BodyText"));
        Assert.Equal(before, Files());
        // The dialog stays open, so that the id can be corrected.
        Assert.True(Shows("IdInput"));
    }

    /// <summary>
    /// The first case blocks the write of the sequence's own file, the second that of its
    /// collection. In the second no another.json may be left behind.
    /// </summary>
    [Theory]
    [InlineData("welcome", "scenes/welcome.json.new")]
    [InlineData("another", "stories.json.new")]
    public void A_save_that_fails_says_so_and_keeps_the_files_and_the_edits(string id, string blockedFile)
    {
        Load("welcome");
        Tap("CopyButton");
        // A folder at the .new path makes writing a file there fail. Files lists no folders, so
        // the obstacle itself does not show in the snapshots.
        Directory.CreateDirectory(Path.Combine(Stories, blockedFile));
        var (files, frames) = (Files(), Frames);

        SaveAs(id);
        // The reload shows that the edits are still held by the editor and not just drawn on the
        // screen.
        Editor.ReloadSequence();

        Assert.Equal("The sequence was not saved", Text("Popup//TitleText"));
        Assert.Equal(files, Files());
        Assert.Equal(frames, Frames);
    }

    /// <summary>
    /// The texts fail at different depths: no JSON, no known list, an unknown list, a wrong type, a
    /// null record, and a sequence that names a frame nobody has.
    /// </summary>
    [Theory]
    [InlineData("Dear diary")]
    [InlineData("{}")]
    [InlineData("""{ "Recipes": [] }""")]
    [InlineData("""{ "IPlotPointFrameData": [{ "$type": "Process" }] }""")]
    [InlineData("""{ "IPlotPointFrameData": [null] }""")]
    [InlineData("""{ "IPlotPointSequenceData": [{ "$type": "PlotPointSequenceData", "_id": "notes", "_frameIds": ["lost"] }] }""")]
    public void A_file_that_is_no_story_is_named_and_left_as_it_is(string text)
    {
        var path = Path.Combine(Stories, "notes.json");
        File.WriteAllText(path, text);

        Restart();
        Assert.StartsWith("notes.json: ", Text("Popup//BodyText"));
        Tap("Popup//ConfirmButton");
        Load("welcome");
        // This id leads to notes.json, the very file that could not be read, so the save must not
        // replace it.
        SaveAs("notes");

        Assert.Equal(text, File.ReadAllText(path));
    }

    [Fact]
    public void Deleting_takes_the_file_and_the_place_in_the_collection()
    {
        Confirm("SequenceButton", "DeleteSequenceButton", "welcome");
        Restart();
        Assert.False(File.Exists(Path.Combine(Stories, "scenes", "welcome.json")));
        Assert.Equal(["first_goal"], Editor.GetCollectionForSequence("first_goal")!.activators.Select(one => one.plotPointSequenceId));

        // This removes the last sequence, so the dialogs opened next have nothing to offer and
        // cannot be confirmed.
        Confirm("SequenceButton", "DeleteSequenceButton", "first_goal");
        Tap("SequenceButton", "DeleteSequenceButton");
        Assert.Equal((DeleteSequenceDialog.NO_OPTIONS, false), (Text("Dropdown"), CanUse("ConfirmButton")));
        Tap("CancelButton", "SequenceButton", "LoadSequenceButton", "ConfirmButton");
        Assert.True(Shows("LoadSequenceDialog"));
    }

    [Fact]
    public void Nothing_is_written_or_deleted_outside_the_project_folder()
    {
        var outside = Directory.CreateDirectory(Path.Combine(Data, "stories2")).FullName;
        File.WriteAllText(Path.Combine(outside, "kept.json"), "kept");
        // Three ways out are tried: a relative path, an absolute one and, below, a link that lies
        // inside the folder but points elsewhere.
        List<string> ways = ["../stories2", outside];
        // Windows is left out because creating a symbolic link there can need a special right.
        if (!OperatingSystem.IsWindows()) ways.Add(Directory.CreateSymbolicLink(Path.Combine(Stories, "link"), outside).Name);
        New();

        foreach (var way in ways)
        {
            Editor.SaveSequence("stories_1", "farm_bought", "escape", way);
            Editor.DeleteFolder(way);
        }

        // One check for both calls: a save that got out would add a file, and a folder deletion
        // that got out would remove kept.json.
        Assert.Equal(["kept.json"], Directory.GetFiles(outside).Select(Path.GetFileName));
        Assert.Null(Editor.GetPathOfSequence("escape"));
    }
}
