using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>One row for each bonus of a neighbour's card.</summary>
public sealed class CharacterBonusList : Component
{
    [Inject] private CharacterInfoContainerItem.Factory m_infoFactory = null!;

    private readonly List<CharacterInfoContainerItem> m_infos = [];

    /// <param name="level">Each row leads from this level to the next.</param>
    public void Show(IUpgradeableCurrency card, int level, bool inPercentage)
    {
        var modifiers = card.modifierDataCollection.modifierDatas;
        ScreenItems.InstantiateItems(modifiers.Length, m_infos, Node, m_infoFactory.Create);
        ScreenItems.DeactivateItems(modifiers.Length, m_infos);
        for (var i = 0; i < modifiers.Length; i++)
        {
            m_infos[i].Node.SetActive(true);
            m_infos[i].SetCharacterInfo(modifiers[i], level, inPercentage);
        }
    }
}
