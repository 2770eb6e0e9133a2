/*
 * Leads from collecting the first generator's coins to buying its second unit. Steps alternates
 * between pointing at the collect button and waiting for coins until a unit is affordable, then
 * points at the button that adds it.
 */
using Brannock.Story;
using Brannock.World;
using Tivra.PlotPoint;

namespace Brannock.Lessons;

public sealed class SoftTutorialData : TutorialData<SoftTutorial>;

/// <summary>Points at the first coins until a second unit is affordable, then at the button that adds it.</summary>
public sealed class SoftTutorial : FirstGeneratorTutorial
{
    [Inject] private IPlotPointManager m_plotPointManager = null!;

    public override bool IsLed => false;
    public override bool IsDue => m_plotPointManager.HasCompleted(FirstCoinSceneCamera.SCENE_ID);
    public override bool IsDeedDone => Chapter > 1 || Generators.Any(static g => g.generatorEntitySavedData.generatorUnit > 1);

    public override IEnumerable<TutorialStep> Steps()
    {
        // Relies on the stage having a first generator.
        var generator = Generator!;
        while (!CanAddUnit())
        {
            // Each step also ends once a unit is affordable, so the loop can stop without another
            // collection.
            yield return generator.CanCollect()
                ? TutorialStep.Tap(() => Panel?.CollectButton.Node, until: () => !generator.CanCollect() || CanAddUnit())
                : TutorialStep.WaitUntil(() => generator.CanCollect() || CanAddUnit());
        }
        yield return TutorialStep.Tap(() => Panel?.AddUnitsButton.Node, until: () => IsDeedDone);

        bool CanAddUnit() => generator.CanIncrementGeneratorUnit(1);
    }
}
