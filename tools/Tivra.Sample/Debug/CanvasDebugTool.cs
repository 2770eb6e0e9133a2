/*
 * Base of the debug tools, which binds the button to HandleButtonClick. Initialize connects the
 * container before it calls Toggle, because overrides of Toggle may resolve services.
 */
namespace Tivra.Tools.Common.Debug;

/// <summary>A cheat with one button.</summary>
public abstract class CanvasDebugTool : ListeningComponent
{
    protected Button m_toolButton = null!;

    protected override void Awake() => m_toolButton.AddListener(HandleButtonClick);

    public virtual void Initialize(IDependencyContainer dependencyContainer, bool active)
    {
        Connect(dependencyContainer);
        Toggle(active);
    }

    public virtual void Toggle(bool active) => Node.SetActive(active);

    protected abstract void HandleButtonClick();
}
