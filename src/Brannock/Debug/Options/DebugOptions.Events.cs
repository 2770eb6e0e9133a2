using System.Globalization;
using Brannock.App;
using Brannock.Content;
using Brannock.LiveEvents;
using Tivra;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>A year. The duration is stored, and an end beyond the calendar would stop every start.</summary>
    private const float LONGEST_EVENT_HOURS = 365 * 24;

    [Option(EVENTS)]
    public bool DebugEvent
    {
        get => preferences.Has(EventPreferences.DEBUG_EVENT_ENABLED_KEY);
        set
        {
            SetPresence(EventPreferences.DEBUG_EVENT_ENABLED_KEY, value, 0);
            OnPropertyChanged();
        }
    }

    [Option(EVENTS, Needs = typeof(IStaticDataManager), Choices = nameof(EventIds))]
    public string Event { get => ChosenOrFirst(field, EventIds); set; }

    /// <summary>Wins over <see cref="Event"/> unless it is empty.</summary>
    [Option(EVENTS)]
    public string CustomEvent { get; set => field = ToId(value); } = "";

    /// <summary>Hours of the debug event, and of the starter event while that is overridden.</summary>
    [Option(EVENTS)]
    public float Duration
    {
        get => preferences.GetOverridedEventDuration();
        set => preferences.SetOverridedEventDuration(Math.Clamp(value, 0, LONGEST_EVENT_HOURS));
    }

    [Option(EVENTS)]
    public bool OverrideStarterEventDuration
    {
        get => preferences.GetOverrideStarterEventDuration();
        set => preferences.SetOverrideStarterEventDuration(value);
    }

    private string[] EventIds =>
        [.. Find<IStaticDataManager>()?.GetAllData<IEventSettingsData>().Select(static data => data.eventContentId).Distinct() ?? []];

    /// <summary>Starts the debug event now, in a stage that shows events. It is listed while <see cref="DebugEvent"/> is on.</summary>
    [Option(EVENTS, Needs = typeof(IContent))]
    public void CreateEvent()
    {
        var stageNumber = Get<ISettingsReader>().GetMinStageToShowEvent() + 1;
        if (Content.IsMainGame() && Content.currentStageIndex + 1 <= stageNumber)
        {
            if (!CheckStage(stageNumber, nameof(CreateEvent))) return;
            MoveToStage(stageNumber);
        }
        var start = Get<ServerTime>().CurrentServerTime.ToString("O", CultureInfo.InvariantCulture);
        preferences.SetString(EventPreferences.DEBUG_EVENT_CONTENT_ID_KEY, CustomEvent.Length > 0 ? CustomEvent : Event);
        preferences.SetString(EventPreferences.DEBUG_EVENT_START_DATE_KEY, start);
        preferences.SetFloat(EventPreferences.DEBUG_EVENT_DURATION_KEY, Duration);
        var cacheFolder = Get<LoadingSettings>().MountArgs().GetString(LoadingArguments.CACHE_FOLDER_KEY);
        Get<ICacheManager>().TryClearDirectory(cacheFolder.Fill(GameDataDownload.EVENT_KIND));
        Reload();
    }

    [Option(EVENTS, Needs = typeof(ContentEventManager))]
    public void FinishLocalEvents() => Get<ContentEventManager>().CompleteLocalEvents();
}
