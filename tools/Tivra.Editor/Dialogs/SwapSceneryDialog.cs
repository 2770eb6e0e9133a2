/*
 * Shows each scenery by the last part of its path, but passes the whole path to the editor.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>Gives the current frame another scenery.</summary>
public class SwapSceneryDialog : ChoiceDialog<string>
{
    protected override string?[] FindChoices() => m_editor.GetAllSceneryPrefabs();
    protected override string NameOf(string choice) => Path.GetFileName(choice);
    protected override void Confirm(string chosen) => m_editor.SwapScenery(chosen);
}
