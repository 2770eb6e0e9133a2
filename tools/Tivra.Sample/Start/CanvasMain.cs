/*
 * Gives the framework two contents and a shared one, and passes the building and cleanup of the
 * interface on to the shell first and then to each panel. SamplePage creates it, starts it, and
 * calls CleanupUI before OnDestroy.
 */
namespace Tivra.Tools.Common;

/// <summary>Starts the sample's contents, and builds the interface for each of them.</summary>
public class CanvasMain : Main
{
    protected readonly CanvasUI _canvasUI;
    private readonly ISamplePanel[] _panels;

    public CanvasMain(IContext context, CanvasUI canvasUI, ISamplePanel[] panels)
        : base(context, [SampleContent.MainGame(), SampleContent.Fair()], SampleContent.Shared())
    {
        (_canvasUI, _panels) = (canvasUI, panels);
        // InitializeUI hands this same id to the shell.
        _defaultContentId = SampleContent.MAIN_GAME;
    }

    public IDependencyContainer services => dependencyContainer;

    protected override void InitializeUI()
    {
        _canvasUI.Initialize(dependencyContainer, this, _defaultContentId);
        foreach (var panel in _panels) panel.Initialize(dependencyContainer);
    }

    public override void CleanupUI()
    {
        _canvasUI.Cleanup();
        foreach (var panel in _panels) panel.Cleanup();
    }
}
