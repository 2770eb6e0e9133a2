using Brannock.App;
using Skelmir.Models.Entities;

namespace Brannock.LiveEvents;

/// <summary>The calendar of live events, and where their downloaded files lie. It lives as long as the program.</summary>
public interface ICorvanePlayerEventsService
{
    EventCollection Events { get; }
    /// <summary>
    /// The editions that are not over and whose content is on this device, and those that still owe the player their prizes.
    /// </summary>
    List<Event> PlayableEvents { get; }
    /// <summary>Content id or file name to the file in the cache.</summary>
    Dictionary<string, string> ContentPath { get; }
    /// <summary>The folder of the stories.</summary>
    string PlotPointsPath { get; set; }
    /// <summary>The editions that the player has joined.</summary>
    List<int> PlayerEventEditions { get; }
    /// <summary>Those of them that the calendar knows, in the order in which they are collected: the earliest first.</summary>
    IEnumerable<Event> JoinedEvents { get; }
    /// <summary>The joined edition of that content; for the main game any joined one.</summary>
    Event? GetCurrentEventEdition(string contentId);
    /// <summary>-1 without one.</summary>
    int GetCurrentEventEditionNumber();
    Event? GetEventByEdition(int edition);
    /// <summary>By the server's time, now.</summary>
    EventState GetState(Event edition);
    /// <summary>Reads the joined editions from the save that is being loaded.</summary>
    void SetPlayerEvents(IPrefsManager prefsManager);
    void StartEvent(IPrefsManager prefsManager, Event edition);
    /// <summary>Takes the edition out of the calendar and the save; its records are left to <see cref="FinishedEditions"/>.</summary>
    void FinishEvent(IPrefsManager prefsManager, Event edition);
    /// <summary>Replaces the calendar; the starter and the debug event come in front of the backend's editions.</summary>
    void SetEvents(IEnumerable<Event>? events);
    void RefreshPlayableEvents();
    bool ValidateEvent(Event edition);
    /// <param name="duration">In hours.</param>
    void StartStarterEvent(string contentId, float duration);
}
