using Brannock.App;
using Tivra;

namespace Brannock.World;

/// <summary>The gatherers at the harbour; there is no list of them where there is no harbour.</summary>
public sealed class UICollectorCollection : ProducerCollection
{
    public void Setup(ICollectorData[] collectors)
    {
        foreach (var collector in collectors)
            if (CardOf(collector) is { } card && card.currencyData.rarityId != TivraExtensions.TAG_RARITY_VIP
                && Content.FindCollectorEntityById(collector.id) is { } entity)
                AddItem(card, entity, m_defaultContainer);
        Node.SetActive(m_items.Count > 0);
    }
}
