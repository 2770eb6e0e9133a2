/*
 * Drives a set of debug tools from one panel. Initialize collects the tools among the child nodes
 * and hands each the container and the current visibility; the toggle button then flips that flag
 * and passes it to the same list, and Cleanup goes through the list as well. The generic class
 * builds on the shell instead and holds a single tool, which is initialised and cleaned up after
 * the base.
 */
namespace Tivra.Tools.Common.Debug;

/// <summary>Shows or hides all the tools below it together.</summary>
public class CanvasDebugUI : Component, ISamplePanel
{
    private List<CanvasDebugTool> _tools = [];
    private Button m_toggleButton = null!;
    /// <summary>
    /// Cleanup leaves this as it is, so a later Initialize starts the tools in the state the button
    /// last set.
    /// </summary>
    private bool m_debugEnabled = true;

    protected override void Awake() => m_toggleButton.AddListener(HandleToggleButtonClick);

    public virtual void Initialize(IDependencyContainer dependencyContainer)
    {
        _tools = Node.GetAllInChildren<CanvasDebugTool>(withInactive: true);
        foreach (var tool in _tools) tool.Initialize(dependencyContainer, m_debugEnabled);
    }

    public virtual void Cleanup()
    {
        foreach (var tool in _tools) tool.Cleanup();
    }

    protected virtual void HandleToggleButtonClick()
    {
        m_debugEnabled = !m_debugEnabled;
        foreach (var tool in _tools) tool.Toggle(m_debugEnabled);
    }
}

/// <summary>The shell with a single tool, which is always shown.</summary>
public abstract class CanvasDebugUI<T> : CanvasUI where T : CanvasDebugTool
{
    protected T m_canvasDebugTool = null!;

    public override void Initialize(IDependencyContainer dependencyContainer, Main main, string mainContentId)
    {
        base.Initialize(dependencyContainer, main, mainContentId);
        m_canvasDebugTool.Initialize(dependencyContainer, true);
    }

    public override void Cleanup()
    {
        base.Cleanup();
        m_canvasDebugTool.Cleanup();
    }
}
