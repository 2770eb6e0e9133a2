/*
 * Shows one modifier as an icon, a title and an amount. SetCharacterInfo hands the amount to the
 * bonus item and then picks the icon and title, either from a card tied to the modified collector
 * or from the modifier's category. The nested factory creates the items from a layout template.
 */
using Brannock.Content;
using Tivra;

namespace Brannock.World;

/// <summary>What a neighbour helps with, and how much.</summary>
public sealed class CharacterInfoContainerItem : Component
{
    [Inject] private AssetService m_assetService = null!;
    [Inject] private I18NBrannock m_i18N = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;

    private Picture m_modifierIcon = null!;
    private Label m_titleText = null!;
    private GeneratorBonusItem m_bonus = null!;

    public void SetCharacterInfo(IModifierData modifierData, int modifierLevel, bool showModifierInPercentage)
    {
        m_bonus.SetGeneratorInfo(modifierData, modifierLevel, showModifierInPercentage);
        // A modifier that affects all has no single card to name, so it skips the lookup and takes
        // the category's name and icon, as does one whose target leads to no card.
        if (!modifierData.affectAll && CardOf(modifierData.modifiableId) is { } card)
        {
            m_titleText.Text = m_i18N.GetCurrencyName(card);
            m_modifierIcon.Sprite = m_assetService.GetCurrencyIcon(card);
            return;
        }
        m_titleText.Text = m_i18N.GetModifierName(modifierData.modifierCategoryId);
        m_modifierIcon.Sprite = m_assetService.GetModifierCategoryIcon(modifierData.modifierCategoryId);
    }

    /// <summary>
    /// Goes from collector to card in two lookups and takes only the first associated id. Null when
    /// the id is no collector's, its list is empty or the card has no data.
    /// </summary>
    private ICurrencyData? CardOf(string modifiableId) =>
        m_staticDataManager.GetData<IBaseCollectorData>(modifiableId)?.associatedUpgradeableCurrencyIds.FirstOrDefault() is { } id
            ? m_staticDataManager.GetData<ICurrencyData>(id)
            : null;

    public sealed class Factory(AssetService assetService, Instantiator instantiator)
    {
        public CharacterInfoContainerItem Create(Node parent)
        {
            ObjectTemplate? template = assetService.GetInfoContainer();
            return instantiator.CreateLayout<CharacterInfoContainerItem>(template!.Layout, parent);
        }
    }
}
