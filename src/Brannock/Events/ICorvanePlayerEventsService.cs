using Brannock.App;
using Skelmir.Models.Entities;

namespace Brannock.Events;

/// <summary>The calendar of live events, and where their downloaded files lie. It lives as long as the program.</summary>
public interface ICorvanePlayerEventsService
{
    EventCollection Events { get; }
    /// <summary>The editions whose content is on this device.</summary>
    List<Event> PlayableEvents { get; }
    /// <summary>Content id or file name to the file in the cache.</summary>
    Dictionary<string, string> ContentPath { get; }
    /// <summary>The folder of the stories.</summary>
    string PlotPointsPath { get; set; }
    /// <summary>The editions that the player has joined.</summary>
    List<int> PlayerEventEditions { get; }
    /// <summary>The joined edition of that content; for the main game any joined one.</summary>
    Event? GetCurrentEventEdition(string contentId);
    /// <summary>-1 without one.</summary>
    int GetCurrentEventEditionNumber();
    /// <summary>The joined editions are kept there.</summary>
    void SetPlayerEvents(IPrefsManager prefsManager);
    void StartEvent(IPrefsManager prefsManager, Event edition);
    void SetEvents(IEnumerable<Event>? events);
    void RefreshPlayableEvents();
}
