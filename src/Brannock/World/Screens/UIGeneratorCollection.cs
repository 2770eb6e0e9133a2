using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.World;

/// <summary>First the businesses that stand in town, in their order there, then all others.</summary>
public sealed class UIGeneratorCollection : ProducerCollection
{
    private Node m_futureStageContainer = null!;
    private Node m_futureEpisodesText = null!;
    private Label m_stageNameText = null!;

    [Inject] private I18NBrannock m_i18N = null!;

    public void Setup(IGeneratorData[] generators, Action closeCallback)
    {
        m_closeCallback = closeCallback;
        var stage = Content.currentStage!;
        m_stageNameText.Text = m_i18N.Get($"stage.{stage.stageData.id}.name");
        foreach (var generator in generators.OrderBy(g => PlaceOf(stage, g)))
        {
            if (CardOf(generator) is not { } card) continue;
            var entity = stage.FindEntityByUpgradeableCurrency(card);
            AddItem(card, entity, entity is null ? m_futureStageContainer : m_defaultContainer);
        }
        m_futureEpisodesText.SetActive(m_futureStageContainer.Children.Count > 0);
    }

    private static int PlaceOf(IStage stage, IGeneratorData generator)
    {
        var place = Array.FindIndex(stage.generatorEntities, e => e?.generatorData.id == generator.id);
        return place < 0 ? int.MaxValue : place;
    }
}
