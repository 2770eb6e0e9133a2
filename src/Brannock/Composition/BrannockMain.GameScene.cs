using Autofac;
using Brannock.App;
using Brannock.Reports;
using Brannock.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Composition;

public partial class BrannockMain
{
    private void LoadGameScene()
    {
        Report("LoadGameScene", START_ACTION_EVENT_NAME);
        m_loadingScreen.ProcessAsyncOperationAndHideScreen(
            SceneLoad.Start(SceneNames.GAME, Bind), () => Report("LoadGameScene", END_ACTION_EVENT_NAME));
    }

    private void Bind(ContainerBuilder builder)
    {
        Report("ExtraBinding", START_ACTION_EVENT_NAME);
        builder.RegisterInstance(this).AsSelf().As<IRunningContent>().ExternallyOwned();
        builder.RegisterInstance(m_offlineProgressInfo);
        builder.RegisterInstance(m_leaderboardOfflineScoreTracker);
        builder.RegisterInstance(dependencyContainer);
        builder.RegisterInstance<IPrefsManager>(m_prefsManager);
    }

    /// <summary>
    /// The town's services are there. Its objects find a stage that has begun; a town that can't be built is a failed start.
    /// </summary>
    public void BeginStage(ILifetimeScope sceneContainer, Action buildTown)
    {
        try
        {
            // Hears the goals that the stage creates as it begins
            sceneContainer.Resolve<GameSceneAnalyticsListener>();
            m_leaderboardOfflineScoreTracker.Initialize(eventManager);
            loaderService.LoadAllEntitiesOfType<IReward, IRewardData>();
            foreach (var boost in loaderService.LoadAllEntitiesOfType<IBoost, IBoostData>().OfType<TimedBoost>()) boost.Initialize();
            dependencyContainer.Bind(sceneContainer);
            UnlockCards();
            dependencyContainer.Resolve<IPlotPointDataProvider>().SendDataAddedEvent();
            base.LoadStage();
            Report("LoadStageGameData", END_ACTION_EVENT_NAME);
            if (!_content.IsMainGame() && m_preferences.HasLastActiveMilestoneIndex(_content!.staticDataId)) BlockStories();
            eventManager.Raise<TivraInitializedEvent>();
            buildTown();
            engineEventListener.OnGameInitialized();
            Coroutiner.WaitFrames(LoadingScreen.COVERED_FRAMES, EndStart);
            Report("ExtraBinding", END_ACTION_EVENT_NAME);
        }
        catch (Exception exception)
        {
            GiveUp(exception);
        }
    }

    /// <summary>The town stands, or it runs on for a moment while the loading screen returns.</summary>
    private void EndStart()
    {
        if (m_hasFailed) return;
        try
        {
            ((CorvanePlotPointDataProvider)dependencyContainer.Resolve<IPlotPointDataProvider>()).FinishReading();
        }
        catch (AggregateException unread)
        {
            GiveUp(unread);
            return;
        }
        StopWatching();
        brannockContext.StartSending();
        if (_content!.IsMainGame()) m_overrides.Stage = null;
        m_playerPersistenceManager.ResetLoadingAttempts();
        TryOnSave(m_saves.OnStartSucceeded);
    }

    /// <summary>Holds the stories back until the milestone panel has shown what was reached meanwhile.</summary>
    private void BlockStories() => eventManager.SetStoryPlayback(false);
}
