/*
 * Starts the editor before each test and turns its recurring menu paths, such as loading, saving
 * and adding an action, into single calls. Frames and Files give snapshots of the edited frames
 * and of the disk, which tests take before and after a step to show what it changed.
 */
namespace Tivra.Tools.Tests;

public abstract class EditorTest : ToolTest
{
    protected EditorTest() => Restart();

    protected PlotPointEditor Editor => The<PlotPointEditor>();

    /// <summary>Everything that the frames hold, but their ids.</summary>
    protected string[] Frames => [.. Editor.controller.frames.Select(frame => StoredJson.Write(frame).Replace(frame.id, ""))];

    /// <summary>
    /// After a restart the editor has to read the files again, so tests call it to show that
    /// something was really stored.
    /// </summary>
    protected void Restart() => Start(PlotPointEditor.Tool);

    protected void New() => Tap("SequenceButton", "NewSequenceButton");

    protected void Load(string id) => Confirm("SequenceButton", "LoadSequenceButton", id);

    protected void AddAction(string id) => Confirm("ActionButton", "AddActionButton", id);

    protected void Confirm(string menu, string item, string option)
    {
        Tap(menu, item);
        Choose("Dropdown", option);
        Tap("ConfirmButton");
    }

    /// <summary>
    /// Only asks for the save. The editor may answer with a popup instead, which is left to the
    /// caller to check.
    /// </summary>
    protected void SaveAs(string id)
    {
        Tap("SequenceButton", "SaveSequenceButton");
        Type("IdInput", id);
        Tap("ConfirmButton");
    }

    /// <summary>Every file of the test's folder, with its text.</summary>
    protected string[] Files() =>
        [.. Directory.GetFiles(Data, "*", SearchOption.AllDirectories).Order().Select(file => $"{file}: {File.ReadAllText(file)}")];
}
