/*
 * Offers the content ids that Main knows and starts the game anew with the chosen one. Without a
 * choice the click does nothing.
 */
namespace Tivra.Tools.Common.Debug;

/// <summary>Switches to any content.</summary>
public class CanvasDebugContentTool : CanvasDebugTool
{
    private DropDown m_dropdown = null!;

    public override void Initialize(IDependencyContainer dependencyContainer, bool active)
    {
        base.Initialize(dependencyContainer, active);
        m_dropdown.Offer(Resolve<Main>().contentIds);
    }

    protected override void HandleButtonClick()
    {
        if (m_dropdown.Chosen() is not { } contentId) return;
        Resolve<Main>().StartGame(contentId);
        TivraLog.Log($"Debug: Switching to Content {contentId}");
    }
}
