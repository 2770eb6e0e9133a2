namespace Tivra.Tools.Common;

/// <summary>Runs the sample game for as long as its page is open. Turning the page saves, and starts the framework anew.</summary>
public class SamplePage : Component
{
    [Inject] protected ToolOptions _options = null!;
    [Inject] protected TimeProvider _time = null!;
    protected CanvasUI m_canvasUI = null!;
    protected FrameBridge m_bridge = null!;
    private Button[] m_tabs = null!;
    private CanvasMain? _main;

    public static Tool Tool { get; } = new("Sample", typeof(SamplePage).Assembly, "Game", "Debug", "Story", "Extras");

    /// <summary>The services of the running game.</summary>
    public IDependencyContainer services => _main!.services;

    protected ISamplePanel[] panels => [.. Node.GetAllInChildren<ISamplePanel>()];

    protected override void Awake()
    {
        foreach (var tab in m_tabs)
        {
            tab.Interactable = tab.Node.Tag != Scene.Name;
            tab.AddListener(() => Loop.Scenes.Load(tab.Node.Tag));
        }
    }

    protected override void Start()
    {
        _main = CreateMain();
        _main.Start();
    }

    protected virtual CanvasMain CreateMain() => new(new ExampleContext(m_bridge.listener, _options.Data, _time), m_canvasUI, panels);

    protected override void OnDestroy()
    {
        m_bridge.listener.ApplicationQuit();
        _main?.CleanupUI();
        _main?.OnDestroy();
    }
}

/// <summary>Stands beside the shell, and is initialised and cleaned up with it: before and after each content.</summary>
public interface ISamplePanel
{
    void Initialize(IDependencyContainer dependencyContainer);
    void Cleanup();
}
