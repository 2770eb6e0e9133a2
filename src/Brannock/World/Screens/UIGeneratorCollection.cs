using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>First the businesses that stand in town, in their order there, then all others.</summary>
public sealed class UIGeneratorCollection : UIBaseCollection<UpgradeableBaseCollectorItem>
{
    private Node m_futureStageContainer = null!;
    private Node m_futureEpisodesText = null!;
    private Label m_stageNameText = null!;

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private UpgradeableBaseCollectorItem.Factory m_upgradeableItemFactory = null!;
    [Inject] private IContent m_content = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    public void Setup(IGeneratorData[] generators, Action closeCallback)
    {
        m_closeCallback = closeCallback;
        var stage = m_content.currentStage!;
        m_stageNameText.Text = m_i18N.Get($"stage.{stage.stageData.id}.name");
        foreach (var generator in generators.OrderBy(g => PlaceOf(stage, g)))
        {
            if (CardOf(generator) is not { } card) continue;
            var entity = stage.FindEntityByUpgradeableCurrency(card);
            var item = m_upgradeableItemFactory.Create(entity is null ? m_futureStageContainer : m_defaultContainer);
            item.Setup(card, entity);
            m_items.Add(item);
        }
        m_futureEpisodesText.SetActive(m_futureStageContainer.Children.Count > 0);
    }

    public void Refresh()
    {
        foreach (var item in m_items) item.OnUpdate();
        ShowRatio(m_items.Count(static i => i.UpgradeableCurrency.obtained));
    }

    private static int PlaceOf(IStage stage, IGeneratorData generator)
    {
        var place = Array.FindIndex(stage.generatorEntities, e => e?.generatorData.id == generator.id);
        return place < 0 ? int.MaxValue : place;
    }

    private IUpgradeableCurrency? CardOf(IGeneratorData generator) =>
        generator.GetUpgradeableCurrencyId() is { Length: > 0 } id && m_currencyManager.GetCurrency<IUpgradeableCurrency>(id) is { } card
        && card.currencyData is CorvaneUpgradeableCurrencyData data && (!data.isContentSpecific || data.contentId == m_content.contentData.id)
            ? card : null;
}
