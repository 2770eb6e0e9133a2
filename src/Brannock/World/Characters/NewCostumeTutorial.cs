using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Opens the owner of a new costume and has it put on. It has no record: whoever starts it remembers that it has ended.</summary>
public sealed class NewCostumeTutorial() : Tutorial("lesson_outfit")
{
    [Inject] private TutorialRunner m_runner = null!;
    [Inject] private ILoaderService m_loaderService = null!;

    private IUpgradeableCurrency m_costume = null!;
    private ICharacter? m_owner;
    private Action? m_onFinished;

    public override bool WaitsForPause => false;
    public override bool IsDue => true;
    public override bool IsDeedDone => m_owner?.GetWornCostume() == m_costume.staticDataId;

    [Inject]
    public void CreateNewCostumeTutorial(IUpgradeableCurrency costume) => m_costume = costume;

    /// <summary>The steps begin when the card's greeting and all else that is shown has ended.</summary>
    public void StartTutorial(Action? onFinished)
    {
        m_onFinished = onFinished;
        m_owner = m_loaderService.FindCharacter(m_costume.staticDataId);
        if (!m_runner.IsEnabled) Complete();
        else if (m_owner is not null) m_runner.Enqueue(this);
    }

    public override bool Uses(IUIScreen screen) => screen is UpgradeCharacterScreen;

    public override IEnumerable<TutorialStep> Steps()
    {
        var screen = Screens.GetScreen<UpgradeCharacterScreen>();
        screen.Show(new(m_owner!));
        yield return TutorialStep.Tap(() => screen.RightCostumeButton.Node, until: () => IsDeedDone, "lesson.outfit");
    }

    public override void Complete()
    {
        base.Complete();
        m_onFinished?.Invoke();
    }
}
