namespace Tivra.Tools.Test;

/// <summary>The whole framework in memory: no files, no frames, and time moves only when told to.</summary>
public class DummyContext : Context
{
    public const double DOUBLE_TOLERANCE = 1e-15;
    public const float FLOAT_TOLERANCE = 0.001f;

    /// <summary>The saves of an earlier root make this one its next start.</summary>
    public DummyContext(ISerializer? saves = null) : base(new DummyEngineEventListener(), dataFolder: "")
    {
        _serializer = saves!;
        Bind();
    }

    public T Resolve<T>() => dependencyContainer.Resolve<T>();

    /// <summary>Names the content being played, so that its currencies and rewards are made.</summary>
    public void SetContent(string contentId)
    {
        var setContent = _eventManager.Get<SetContentPlayerEvent>();
        setContent.Initialize(contentId);
        _eventManager.Dispatch(setContent);
    }

    /// <summary>Only cleans up these services: the bindings, the event factories and the logger stay for the test to look at.</summary>
    public override void UnBind()
    {
        IService[] services =
        [
            _savedDataManager, _timerService, _eventManager, _staticDataManager, _modifierManager, _currencyManager, _economy,
            _rewardManager, _eventContentService, _projectionService, _offlineActivityTracker,
        ];
        Array.ForEach(services, static service => service.Cleanup());
    }

    protected override void CreateServices()
    {
        _serializer ??= new DummySerializer();
        _timerService = new TestTimerService();
        _userSavedData = CreateUserSavedData("data");
        _logger = new DummyLogger();
        base.CreateServices();
    }

    protected override void BindServices()
    {
        base.BindServices();
        dependencyContainer.Bind((DummyEngineEventListener)_engineEventListener);
        dependencyContainer.Bind((TestTimerService)_timerService);
        dependencyContainer.Bind((IUpgradeableCurrencyManager)_currencyManager);
    }
}
