using Brannock.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Story;

public interface ITutorial : IEntityController
{
    ITutorialData TutorialData { get; }
    TutorialSavedData TutorialSavedData { get; }
}

/// <summary>
/// One lesson: when it is due, its steps, and the deed that ends it. It keeps no progress: one that is broken off starts again
/// at its first step. Its <c>[Inject]</c> members are filled when the world is complete.
/// </summary>
/// <param name="id">Of a tutorial without a record.</param>
public abstract class Tutorial(string id = "") : EntityController(id), ITutorial
{
    public ITutorialData TutorialData { get; private set; } = new TutorialData(id);
    public TutorialSavedData TutorialSavedData { get; private set; } = new();
    public override string staticDataId => TutorialData.id;
    public bool IsCompleted => TutorialSavedData.amount > 0;

    /// <summary>A led tutorial shades all but its target and can be skipped; a soft one is the hand alone.</summary>
    public virtual bool IsLed => true;
    /// <summary>Keeps its distance from the led tutorial before it.</summary>
    public virtual bool WaitsForPause => IsLed;
    /// <summary>Counts as completed from the moment it shows; a hint, once there was time to read it.</summary>
    public virtual bool ShowsOnce => false;
    /// <summary>Runs in events only; all others run in the main game only.</summary>
    public virtual bool IsForEvents => false;
    /// <summary>The trigger: a test of the present state, made while the interface is idle.</summary>
    public abstract bool IsDue { get; }
    /// <summary>The player has done what it teaches, with or without it. Without such a deed it ends after its last step.</summary>
    public virtual bool IsDeedDone => false;

    [Inject] protected IContent Content { get; private set; } = null!;
    [Inject] protected ScreenManager Screens { get; private set; } = null!;
    [Inject] private InformationScreenController.Factory m_pageFactory = null!;
    [Inject] private ITutorialManager m_tutorialManager = null!;
    [Inject] private IHomeMenu m_menuBottomHUD = null!;

    /// <summary>Counted from 1, as the player sees it.</summary>
    protected int Chapter => Content.currentStageIndex + 1;
    protected IEnumerable<IGeneratorEntity> Generators => Content.latestStage.generatorEntities.OfType<IGeneratorEntity>();
    internal bool FitsContent => IsForEvents != Content.IsMainGame();

    /// <summary>Read one by one: code between two steps runs when the first has ended.</summary>
    public abstract IEnumerable<TutorialStep> Steps();

    /// <summary>Whether its steps lead through that screen. Any other one breaks the tutorial off until it has closed.</summary>
    public virtual bool Uses(IUIScreen screen) => false;

    /// <summary>Called however it ends, to take back what its steps have switched on.</summary>
    public virtual void OnStopped() { }

    /// <summary>Called once: when it has ended or was skipped, or when it first shows if it shows only once.</summary>
    public virtual void Complete() => TutorialSavedData.Complete();

    internal void Load(ITutorialData data, IDependencyContainer container)
    {
        (_instanceId, TutorialData, TutorialSavedData) = (data.id, data, new(data.id, container));
        TutorialSavedData.Load();
    }

    /// <summary>Opens a page with a picture of <c>Sprites/Tutorial</c>; the step ends when it has closed, and closes it when it is broken off.</summary>
    protected TutorialStep ShowPage(string picture, string titleKey, string textKey)
    {
        var page = Screens.GetScreen<InformationScreen>();
        page.Show(m_pageFactory.Create(new InformationScreenData(null, titleKey, picture, textKey)));
        return TutorialStep.Tap(() => page.ContinueButton.Node, until: () => !page.IsShown) with { Dims = false, OnEnd = page.Hide };
    }

    /// <summary>For a trigger that lets another tutorial go first.</summary>
    protected bool HasLearnt<T>() where T : Tutorial => m_tutorialManager.GetTutorial<T>() is not { IsCompleted: false };

    /// <summary>The tab, if the player can open it.</summary>
    protected Node? FindTab(MenuButtonTypes type) =>
        m_menuBottomHUD.GetMenuButtonsStructByType(type) is { Button.IsInteractable: true, Node.ActiveInTree: true } tab ? tab.Node : null;
}
