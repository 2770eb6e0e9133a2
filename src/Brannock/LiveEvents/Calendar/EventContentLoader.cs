using Brannock.App;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Adds the data of playable events to the running main game, and keeps their settings in step with the calendar.</summary>
public sealed class EventContentLoader(
    IRunningContent runningContent, ICorvanePlayerEventsService eventsService, IEventContentService eventContentService,
    ILoaderService loaderService, IDependencyContainer container)
{
    private readonly HashSet<string> m_loadedPaths = [];

    public void LoadContentEvents(IReadOnlyList<Event> editions)
    {
        string[] contentIds = [.. editions.Select(static edition => edition.Content).OfType<string>().Distinct()];
        foreach (var contentId in contentIds)
        {
            if (!m_loadedPaths.Contains(eventsService.ContentPath[contentId])) TryLoad(contentId);
            if (eventsService.GetCurrentEventEdition(contentId) is { } joined) Follow(joined);
        }
    }

    private void TryLoad(string contentId)
    {
        try
        {
            runningContent.LoadGameContentData(contentId);
            loaderService.LoadAllEntitiesOfType<IReward, IRewardData>();
            loaderService.LoadAllEntitiesOfType<IEventSettings, IEventSettingsData>();
            m_loadedPaths.Add(eventsService.ContentPath[contentId]);
        }
        catch (Exception fault)
        {
            Log.Error($"The event \"{contentId}\" could not be loaded", fault);
        }
    }

    /// <summary>Gives the settings the record and the duration of the joined edition, and sets their timer to its end.</summary>
    private void Follow(Event joined)
    {
        if (eventContentService.GetEventSettings(joined.Content!) is not { } settings) return;
        var (data, durationBefore) = (settings.eventSettingsData, settings.eventSettingsData.eventDurationInMilliseconds);
        settings.TakeDurationOf(joined);
        var record = container.Resolve<ISavedDataManager>().GetSavedData<IEventSettingsSavedData, IEventSettingsData>(data.id, data);
        if (record == settings.eventSettingsSavedData && durationBefore == data.eventDurationInMilliseconds) return;

        // The game has started without this edition in its calendar, or the backend has moved its end
        settings.Cleanup(container.Resolve<IEntityCache>());
        settings = data.Create<IEventSettings>(container)!;
        eventContentService.RegisterEventSettings(settings);
        if (settings.isActive) settings.StartEvent(settings.eventSettingsSavedData.timeStartedInMilliseconds);
    }
}
