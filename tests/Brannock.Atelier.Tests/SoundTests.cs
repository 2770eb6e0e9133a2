/*
 * Checks the built sound table against the sound files and against itself. The table maps names to
 * groups, tracks and events, and the events refer to groups, tracks, files and other events by
 * name. It is read once from the output of the build, which must therefore exist before these
 * tests run.
 */
using System.Text.Json;

namespace Brannock.Atelier.Tests;

public class SoundTests
{
    private sealed record Track(string File, bool Loop, string? Next);
    private sealed record Event(string Action, string Group, string[]? Files, string? Track, string? Target);
    private sealed record Table(Dictionary<string, double> Groups, Dictionary<string, Track> Tracks, Dictionary<string, Event> Events);

    private static readonly string Folder = Path.Combine(Repository.Root, "artifacts", "content", "sounds");
    private static readonly Table All = JsonSerializer.Deserialize<Table>(File.ReadAllText(Path.Combine(Folder, "sounds.json")), JsonSerializerOptions.Web)!;

    [Fact]
    public void The_table_and_the_files_agree()
    {
        // Looks only at files in direct subfolders, which leaves out sounds.json itself. The
        // separators are made equal because the table's paths are compared as text.
        var files = Directory.GetDirectories(Folder).SelectMany(Directory.GetFiles).Select(f => Path.GetRelativePath(Folder, f).Replace('\\', '/'));
        // Several events may share a file, hence Distinct. A file that nothing mentions fails the
        // test just as a missing one does.
        Assert.Equal(files.Order(), All.Tracks.Values.Select(t =>
            t.File).Concat(All.Events.Values.SelectMany(e => e.Files ?? [])).Distinct().Order());
    }

    [Fact]
    public void Events_speak_of_what_exists() => Assert.All(All.Events, e =>
    {
        // Each event needs a known group; track and target are checked only where they are given.
        Assert.Contains(e.Value.Group, All.Groups.Keys);
        if (e.Value.Track is { } track) Assert.Contains(track, All.Tracks.Keys);
        if (e.Value.Target is { } target) Assert.Contains(target, All.Events.Keys);
    });

    [Theory, InlineData("Play_overall_music"), InlineData("Play_environment"), InlineData("Play_Show_GenericScreen"),
        InlineData("Play_Hide_GenericScreen"),
        InlineData("Play_Start_Explosion_idle_currency"), InlineData("Play_Finish_Explosion_idle_currency"), InlineData("Switch_music_ingame"),
        InlineData("Switch_music_bossfight"),
        InlineData("Switch_music_bossfight_complete")]
    public void Names_that_the_code_forms_are_known(string name) => Assert.Contains(name, All.Events.Keys);
}
