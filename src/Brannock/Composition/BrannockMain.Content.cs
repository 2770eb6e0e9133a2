/*
 * Brings in the definitions of a content and turns them into the running content, its services and
 * its current stage. StartGame calls LoadData, LoadContent and LoadStage in this order, since each
 * builds on what the one before has loaded. LoadStage ends by starting the game scene, and
 * UnlockCards runs only later, when BeginStage calls it. Failures are thrown up to Start, where
 * GiveUp reads m_isDataIncomplete to decide whether the save may be to blame.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.LiveEvents;
using Brannock.Progression;
using Brannock.Startup;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Composition;

public partial class BrannockMain
{
    /// <summary>Adds a content's definitions to those that are loaded; the running town calls it for events.</summary>
    public void LoadGameContentData(string contentId)
    {
        // A stage need not have data of its own
        var isNeeded = contentId is ContentIdentity.MAIN_GAME_CONTENT_ID || contentId == _contentId;
        // Data that is not found doesn't throw here. For a stage that is the end of it, but a
        // content that is needed sets the flag, and the start then fails in LoadContent if no
        // entity can be made.
        if (!m_corvanePlayerEventsService.ContentPath.TryGetValue(contentId, out var path))
        {
            m_isDataIncomplete |= isNeeded;
            var notice = $"Content with id '{contentId}' was not found in the CorvanePlayerEventService::ContentPath! "
                + "This content will be ignored!";
            if (isNeeded) Log.Error(notice);
            else Log.Info(notice);
            return;
        }
        try
        {
            // From the disk: what is in memory may be the faulty text of the start before
            var data = dependencyContainer.Resolve<IStaticDataManager>();
            var text = m_cacheManager.GetText(path, saveOnCache: false).Obj;
            // Only the main game's text passes through the overrides; the data of events and
            // stages is parsed as it was read.
            if (contentId is ContentIdentity.MAIN_GAME_CONTENT_ID) text = m_overrides.Edit(text);
            new JsonLoader().Load(data, text, m_overrides.IsQuiet ? null : dependencyContainer.Resolve<IPlotPointDataProvider>());
            // Text that parses but lacks its content counts as a broken download. Thrown inside
            // the try, it takes the same way through the catch, so that the folder is deleted here
            // too.
            if (isNeeded && !data.HasData<IContentData>(contentId))
                throw new InvalidDataException($"The data of \"{contentId}\" lacks the content itself");
        }
        catch (Exception)
        {
            // Set even for a stage's data, which was found but could not be used. During a start
            // the rethrown exception ends in GiveUp, which then reports the save as not being the
            // cause.
            m_isDataIncomplete = true;
            // The next start fetches it again
            if (Path.GetDirectoryName(path) is { Length: > 0 } folder && m_cacheManager.DirectoryExists(folder))
                m_cacheManager.DeleteDirectory(folder, deleteAll: false);
            m_corvanePlayerEventsService.RefreshPlayableEvents();
            Log.Error($"[BrannockMain].[LoadGameContentData] Error loading content:{contentId}");
            throw;
        }
    }

    /// <summary>Loads an event's data before the main game's, so that its definitions win.</summary>
    protected override void LoadData()
    {
        Report("LoadGameData", START_ACTION_EVENT_NAME);
        base.LoadData();
        if (m_identity.IsEvent) LoadGameContentData(m_identity.ContentToLoad);
        LoadGameContentData(ContentIdentity.MAIN_GAME_CONTENT_ID);
        Report("LoadGameData", END_ACTION_EVENT_NAME);
    }

    protected override void LoadContent()
    {
        Report("LoadContent", START_ACTION_EVENT_NAME);
        // Reads the definitions that LoadData brought in, so a content whose data was missing is
        // stopped here.
        _content = loaderService.LoadEntity<IContent, IContentData>(_contentId)
            ?? throw new DataNotFoundException($"There is no content \"{_contentId}\" to start.");
        // A stage chosen at the start is taken only if this content lists it; otherwise the saved
        // stage stays. It is written to the saved data, so the check below and LoadStage see it as
        // the current one.
        if (m_overrides.Stage is { } stage && _content.contentData is ContentData data && data.stageIds.Contains(stage)
            && _content.currentStageId != stage)
            _content.contentSavedData.currentStageId = stage;
        // A save whose stage is not among the listed ones must not run on. GiveUp recognises this
        // exception and sets IsOfNewerGame. A save without a current stage passes, and events are
        // not checked.
        if (_content.IsMainGame() && _content.currentStageId is { } current && !((ContentData)_content.contentData).stageIds.Contains(current))
            throw new NewerSaveException(current);
        dependencyContainer.Bind(_content);
        // Takes the place of the null that BrannockContext bound for this type, as the node
        // manager does below. Code that resolves either of them before this point finds no object.
        dependencyContainer.Bind<ICoolKidsListManager>(new CoolKidsListManager(loaderService, dependencyContainer, m_prefsManager));
        dependencyContainer.Bind<IPreferences>(m_preferences);
        var nodes = new NodeManager(dependencyContainer, m_settingsReader);
        dependencyContainer.Bind<INodeManager>(nodes);
        nodes.CreateNodes(loaderService);
        dependencyContainer.Bind<IContentResourcesManager>(new ContentResourcesManager(loaderService));
        dependencyContainer.Bind(m_corvanePlayerEventsService);
        foreach (var settings in dependencyContainer.Resolve<IEventContentService>().GetAllEventSettings()) PrepareEvent(settings);
        base.LoadContent();
        Report("LoadContent", END_ACTION_EVENT_NAME);
    }

    /// <summary>
    /// Does not call the base method: that has to wait for the scene, so BeginStage calls it and
    /// also reports the end of the step begun here.
    /// </summary>
    protected override void LoadStage()
    {
        Report("LoadStageGameData", START_ACTION_EVENT_NAME);
        LoadGameContentData(_content!.currentStageId ?? "");
        if (_content.IsMainGame()) m_preferences.SetInt(PlayerPrefsUtility.CURRENT_STAGE_INDEX_KEY, _content.currentStageIndex);
        else BuyFreeCollectors();
        LoadGameScene();
    }

    /// <summary>A joined edition runs when the calendar says; its clock starts when its town is first entered.</summary>
    private void PrepareEvent(IEventSettings settings)
    {
        var contentId = settings.eventSettingsData.eventContentId;
        // Without a current edition the settings stay as they were saved.
        if (m_corvanePlayerEventsService.GetCurrentEventEdition(contentId) is not { } edition) return;
        settings.Follow(edition);
        var hasStarted = settings.eventSettingsSavedData.timeStartedInMilliseconds > 0;
        // The time passed on is the edition's StartDate, not the moment of entry. A saved start of
        // 0 leads to StartEvent; any value above 0 is kept, so loading the town again doesn't
        // restart the clock.
        if (contentId == _contentId && !hasStarted) settings.StartEvent(TimerUtil.ToTimestamp(edition.StartDate));
    }

    private void BuyFreeCollectors()
    {
        foreach (var collector in _content!.collectorEntities)
        {
            // This runs at each load of an event's stage, so collectors already bought are
            // skipped. A cost of 0 or less counts as free.
            if (collector.collectorEntitySavedData.isPurchased || !(collector.costToBuy <= 0)) continue;
            collector.Buy();
            if (collector.collectorData.GetUpgradeableCurrencyId() is { } cardId)
                loaderService.LoadEntity<IUpgradeableCurrency, IUpgradeableCurrencyData>(cardId)?.Add(0);
        }
    }

    /// <summary>Cards that the stage brings can be won from now on.</summary>
    private void UnlockCards()
    {
        var stageId = _content!.currentStageId ?? "";
        // Only a stage that has not begun unlocks cards. BeginStage therefore calls this before
        // base.LoadStage; later loads of the same stage return here.
        if (loaderService.LoadEntity<IStage, IStageData>(stageId) is not { stageSavedData.hasStarted: false }) return;
        foreach (var card in dependencyContainer.Resolve<ICurrencyManager>().GetAllCurrencies<IUpgradeableCurrency>())
        {
            if (((CorvaneUpgradeableCurrencyData)card.currencyData).availableAt is not { Length: > 0 } availableAt) continue;
            // With a stage chosen at the start, the stages before it are never played. If stage 5
            // is chosen, a card of stage 3 fails the match by id but comes before 5, so it is
            // unlocked as well. Without such a choice only cards of exactly this stage are.
            var wasJumpedOver = stageId == m_overrides.Stage && card.ComesBeforeStage(TivraExtensions.InnerParseStageNumber(stageId));
            if (availableAt != stageId && !wasJumpedOver) continue;
            Log.Info($"[BrannockMain.LoadStage]: {card.currencyData.id} is becoming available");
            var toggle = eventManager.Get<ToggleAvailablePlayerEvent>();
            toggle.Initialize(card, true);
            eventManager.Dispatch(toggle, card);
        }
    }
}
