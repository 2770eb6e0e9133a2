/*
 * Setup sorts the businesses with PutStageFirst, drops those without a usable card or that stay at
 * home, and adds an item for each of the others. Those with an entity in the latest stage go to
 * the default container, the rest to the one for future stages. The headings are set last because
 * one of them depends on whether that second container got any children.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Tivra;

namespace Brannock.World;

/// <summary>First the businesses that stand in town, in their order there, then all others of the content.</summary>
public sealed class UIGeneratorCollection : ProducerCollection
{
    private const string HERE_KEY = "screen.generator_list.here";

    private Node m_futureStageContainer = null!;
    private Node m_futureEpisodesText = null!;
    private Label m_stageNameText = null!;

    [Inject] private GeneratorStages m_generatorStages = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    public void Setup(IGeneratorData[] generators, Action closeCallback)
    {
        m_closeCallback = closeCallback;
        var stage = Content.latestStage;
        m_stageNameText.Text = m_i18N.Get(HERE_KEY, m_i18N.Get($"stage.{stage.stageData.id}.name"));
        foreach (var generator in PutStageFirst(generators, stage.generatorEntities.Select(static e => e?.generatorData.id)))
        {
            if (CardOf(generator) is not { } card || m_generatorStages.StaysAtHome(card.staticDataId)) continue;
            var entity = stage.FindEntityByUpgradeableCurrency(card);
            AddItem(card, entity, entity is null ? m_futureStageContainer : m_defaultContainer);
        }
        m_stageNameText.Node.SetActive(Content.IsMainGame());
        m_futureEpisodesText.SetActive(Content.IsMainGame() && m_futureStageContainer.Children.Count > 0);
    }

    /// <summary>Each business of the stage changes places with whichever stands where it belongs.</summary>
    public static IGeneratorData[] PutStageFirst(IGeneratorData[] generators, IEnumerable<string?> stageIds)
    {
        // A copy, so the caller's array keeps its order.
        IGeneratorData[] ordered = [.. generators];
        var place = 0;
        foreach (var id in stageIds)
        {
            // Searching from place on leaves the businesses already placed alone. For A, B, C, D
            // and stage ids C, A the first swap gives C, B, A, D and the second C, A, B, D. An id
            // that isn't found uses up no place. Swapping can also change the order among the
            // others.
            var found = Array.FindIndex(ordered, place, g => g.id == id);
            if (found < 0) continue;
            (ordered[place], ordered[found]) = (ordered[found], ordered[place]);
            place++;
        }
        return ordered;
    }
}
