namespace Brannock.App;

/// <summary>The testers' panel, where a build has one.</summary>
public interface IDebugPanel
{
    bool IsVisible { get; }
    event Action<bool>? VisibilityChanged;
    /// <summary>The start skips its check for a notice of maintenance.</summary>
    bool SkipMaintenanceStep { get; }
    void SetEntryCode(IReadOnlyList<int> digits);
    /// <summary>A line of the system information; the same name again replaces it.</summary>
    void SetInformation(string category, string name, string value);
}
