/*
 * Answers look-ups from a list of entries that Json.NET fills through the private field.
 */
using Newtonsoft.Json;

namespace Brannock.Ui;

public interface IUIScreenDatabase
{
    string? GetScreenPath(Type screenType);
    string[] GetScreensInstantiatedOnStart();
}

/// <summary>Where the layout of each screen class lies, and which are made when the game starts.</summary>
public class UIScreenDatabase : IUIScreenDatabase
{
    [JsonProperty] private UIScreenDatabaseEntry[] m_entries = [];

    public sealed class UIScreenDatabaseEntry
    {
        public string ScreenType { get; set; } = "";
        public string ScreenPath { get; set; } = "";
        public bool InstantiateOnGameStart { get; set; }
    }

    public IReadOnlyList<UIScreenDatabaseEntry> Entries => m_entries;

    /// <summary>
    /// Compares the bare class name without namespace. With duplicate entries the first wins; a
    /// class without an entry gives null, which callers must expect.
    /// </summary>
    public string? GetScreenPath(Type screenType) => m_entries.FirstOrDefault(e => e.ScreenType == screenType.Name)?.ScreenPath;

    public string[] GetScreensInstantiatedOnStart() => [.. m_entries.Where(e => e.InstantiateOnGameStart).Select(e => e.ScreenPath)];
}
