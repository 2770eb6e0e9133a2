/*
 * Shows the reward screen of an edition, if need be after the event's closing scene. Open queues
 * that scene when the edition is over and the player took part, waits until no sequence is queued
 * or playing, and then shows the screen; otherwise it shows it at once. m_isTellingEnding makes
 * further calls do nothing during the wait, and m_controller keeps the last controller for a
 * collection still under way. The scene is marked as told only when its end is reported, so one
 * that was broken off can play again.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Story;
using Brannock.Ui;
using Skelmir.Models.Entities;
using Skelmir.SDK;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.LiveEvents;

/// <summary>Opens the screen of an edition. After its end, the event's last scene plays before it until it was told once.</summary>
public sealed class EventScreenOpener(
    ScreenManager screenManager, EventRewardScreenController.Factory controllerFactory, IEventContentService eventContentService,
    ICorvanePlayerEventsService eventsService, IPrefsManager prefsManager, StartOverrides overrides, IEventManager eventManager,
    IPlotPointManager plotPointManager, IPlotPointDataProvider plotPointDataProvider, IPlotPointController plotPointController,
    IContentResourcesManager contentResources)
{
    private bool m_isTellingEnding;
    private EventRewardScreenController? m_controller;

    public static string EndingToldKey(Event edition) => $"{edition.Content}.ending_told";

    public void Open(Event edition, Action<SkelmirError>? errorCallback = null)
    {
        if (m_isTellingEnding) return;
        if (eventContentService.GetEventSettings(edition.Content ?? "") is not { } settings)
        {
            Log.Error($"No EventSettings was found for the content '{edition.Content}'");
            return;
        }
        m_isTellingEnding = TryQueueEnding(edition, settings);
        if (m_isTellingEnding) Coroutiner.WaitUntil(() => !plotPointManager.hasQueuedSequences && !plotPointController.isPlaying, Show);
        else Show();

        void Show()
        {
            m_isTellingEnding = false;
            // The prizes that the player has asked for are still under way after the screen was closed
            if (m_controller is not { IsCollecting: true } || m_controller.Event.Id != edition.Id)
            {
                // A fresh controller would start with IsCollecting false and allow a second
                // collection beside the running one. That is why the same edition gets its old
                // controller back, without another setup.
                m_controller = controllerFactory.Create();
                m_controller.SetupDefaultPanel(edition, settings, errorCallback);
            }
            screenManager.GetScreen<EventRewardScreen>().Show(m_controller);
        }
    }

    private bool TryQueueEnding(Event edition, IEventSettings settings)
    {
        // The player must have taken part: an edition that ended without him tells no ending.
        var hasEnded = eventsService.GetState(edition) == EventState.IsOver && eventsService.PlayerEventEditions.Contains(edition.Id);
        if (!hasEnded || overrides.IsQuiet || prefsManager.Has(EndingToldKey(edition))) return false;
        if (!contentResources.TellsLastScene(settings.eventSettingsData.eventContentId)) return false;
        if (settings.eventSettingsData is not CorvaneEventSettingsData { endingScene: { Length: > 0 } scene }) return false;
        if (!plotPointManager.TryQueueSequence(plotPointDataProvider, scene)) return false;
        // Subscribed only after the scene was queued, so a refused scene leaves no handler behind.
        eventManager.Subscribe<PlotPointSequenceEndedEvent>(MarkAsTold);
        return true;

        void MarkAsTold(PlotPointSequenceEndedEvent ended)
        {
            // Other sequences may end first. The handler stays subscribed until this scene's own
            // id arrives.
            if (ended.sequenceData.id != scene) return;
            eventManager.Unsubscribe<PlotPointSequenceEndedEvent>(MarkAsTold);
            prefsManager.Set(EndingToldKey(edition), true);
        }
    }
}
