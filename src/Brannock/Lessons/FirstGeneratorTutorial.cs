using Brannock.Story;
using Brannock.World;
using Tivra;

namespace Brannock.Lessons;

/// <summary>A tutorial that points at the panel of the stage's first generator.</summary>
public abstract class FirstGeneratorTutorial : Tutorial
{
    [Inject] private GeneratorPanelManager m_panels = null!;

    protected IGeneratorEntity? Generator => Content.latestStage.generatorEntities.FirstOrDefault();
    protected UIGeneratorPanel? Panel => m_panels.UIGeneratorPanels.GetValueOrDefault(Generator?.generatorData.id ?? "");
}
