namespace Tivra.Tools.PlotPoint;

/// <summary>Lists the folders of the project to choose one. Its shade keeps the pointer from the dialog below.</summary>
public sealed class FolderChooser : Popup
{
    private DropDown m_dropdown = null!;

    public static string NameOf(string folder) => folder.Length == 0 ? "(project folder)" : folder;

    public void Open(string title, string message, string[] folders, string startFolder, Action<string> onChosen)
    {
        Open(title, message);
        m_dropdown.Offer(folders.Select(NameOf));
        m_dropdown.Choose(NameOf(startFolder));
        AnswerWith(m_confirmButton, () => onChosen(folders[m_dropdown.Value]));
    }
}
