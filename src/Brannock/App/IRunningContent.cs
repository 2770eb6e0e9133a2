namespace Brannock.App;

/// <summary>What a feature may ask of the object that has started the content. Bound in the town's scope.</summary>
public interface IRunningContent
{
    /// <summary>When the event that is played ends, by the server's time; null in the main game.</summary>
    DateTime? EndDate { get; }

    /// <summary>Starts all over from the loading screen.</summary>
    void Reload();

    /// <summary>Nothing more is written or sent, for good: whoever wipes the save or moves it away calls this first.</summary>
    void StopSaving();

    /// <summary>Adds the definitions of a downloaded content to those that are loaded.</summary>
    void LoadGameContentData(string contentId);
}
