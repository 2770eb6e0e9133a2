/*
 * Goes through the given editions once per content: a content whose file is known but not yet
 * loaded has its data, rewards and event settings loaded, and then its settings are matched to the
 * joined edition, if there is one. Matching either moves the dates of the settings in place or,
 * when they work on another saved record, replaces them. A loading fault is logged and doesn't
 * stop the remaining contents.
 */
using Brannock.App;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.LiveEvents;

/// <summary>Adds the data of playable events to the running main game, and keeps their settings in step with the calendar.</summary>
public sealed class EventContentLoader(
    IRunningContent runningContent, ICorvanePlayerEventsService eventsService, IEventContentService eventContentService,
    ILoaderService loaderService, IDependencyContainer container)
{
    /// <summary>
    /// Paths and not content ids, so a content whose entry in ContentPath changes is loaded again.
    /// </summary>
    private readonly HashSet<string> m_loadedPaths = [];

    public void LoadContentEvents(IReadOnlyList<Event> editions)
    {
        string[] contentIds = [.. editions.Select(static edition => edition.Content).OfType<string>().Distinct()];
        foreach (var contentId in contentIds)
        {
            if (eventsService.ContentPath.TryGetValue(contentId, out var path) && !m_loadedPaths.Contains(path)) TryLoad(contentId, path);
            if (eventsService.GetCurrentEventEdition(contentId) is { } joined) Follow(joined);
        }
    }

    private void TryLoad(string contentId, string path)
    {
        try
        {
            runningContent.LoadGameContentData(contentId);
            loaderService.LoadAllEntitiesOfType<IReward, IRewardData>();
            loaderService.LoadAllEntitiesOfType<IEventSettings, IEventSettingsData>();
            // Reached only when the three steps above went through, so after a fault the next call
            // tries again.
            m_loadedPaths.Add(path);
        }
        catch (Exception fault)
        {
            Log.Error($"The event \"{contentId}\" could not be loaded", fault);
        }
    }

    /// <summary>Gives the settings the record and the dates of the joined edition.</summary>
    private void Follow(Event joined)
    {
        if (eventContentService.GetEventSettings(joined.Content!) is not { } settings) return;
        var data = settings.eventSettingsData;
        var record = container.Resolve<ISavedDataManager>().GetSavedData<IEventSettingsSavedData, IEventSettingsData>(data.id, data)!;
        // The settings already work on this edition's record, so only duration and start need
        // setting.
        if (record == settings.eventSettingsSavedData)
        {
            settings.Follow(joined);
            return;
        }
        // The game has started without this edition in its calendar
        settings.Cleanup(container.Resolve<IEntityCache>());
        settings = data.Create<IEventSettings>(container)!;
        eventContentService.RegisterEventSettings(settings);
        // Duration and start go in before StartEvent, which gets the start time kept in the
        // record.
        settings.Follow(joined);
        if (settings.isActive) settings.StartEvent(record.timeStartedInMilliseconds);
    }
}
