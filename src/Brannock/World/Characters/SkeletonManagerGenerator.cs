/*
 * Turns a character id into a dressed figure under the container. SetupManagerSkeleton tries the
 * id it is given and, if Show returns false, tries the fallback character once. Show finds the
 * character's active card and compares it with the last one, and GeneratingCharacterSkeleton
 * builds the figure when the card is another.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Shows the figure of a character by id, and somebody of the family when it can't.</summary>
public sealed class SkeletonManagerGenerator : Component
{
    public const string FALLBACK_CHARACTER_KEY = "tilly_e3";

    /// <summary>Its own node unless the layout names another.</summary>
    private Node? m_characterViewContainer = null;

    private Figure? m_skeletonGraphic;
    private ICharacterData[] m_characterDatas = [];
    private IUpgradeableCurrency? m_upgradeableCurrency;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private SkeletonService m_skeletonService = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;

    public void SetupManagerSkeleton(string characterId)
    {
        if (!Show(characterId)) SetFallback();
    }

    /// <summary>
    /// The result isn't looked at, so a fallback that fails too leaves only the log entry and
    /// starts no further try.
    /// </summary>
    public void SetFallback() => Show(FALLBACK_CHARACTER_KEY);

    private bool Show(string characterId)
    {
        // Loaded on the first use and kept; an empty result is asked for again next time.
        if (m_characterDatas.Length == 0) m_characterDatas = m_staticDataManager.GetAllData<ICharacterData>();
        // The first id that contains the text wins, so "tilly_e3" also finds "character_tilly_e3".
        // A short text may match several ids, and then their order decides.
        var cardId = Array.Find(m_characterDatas, d => d.id.Contains(characterId, StringComparison.Ordinal))
            ?.GetActiveUpgradeableCurrencyId();
        if (cardId is null || m_currencyManager.GetCurrency<IUpgradeableCurrency>(cardId) is not { } card)
        {
            Log.Error("[SkeletonManagerGenerator] CorvaneUpgradeableCurrencyData is null.");
            return false;
        }
        // The same card keeps the figure that is there, so a repeated call doesn't build it anew.
        if (m_upgradeableCurrency?.upgradeableId == card.upgradeableId) return true;
        m_upgradeableCurrency = card;
        m_skeletonGraphic?.Node.Destroy();
        return GeneratingCharacterSkeleton(card);
    }

    private bool GeneratingCharacterSkeleton(IUpgradeableCurrency card)
    {
        m_skeletonGraphic = m_skeletonService.InstantiateSkeletonGraphicFromPrefab(
            card.GetCharacterPlotPointSkeletonPrefab(m_assetService), m_characterViewContainer ?? Node);
        // False makes SetupManagerSkeleton turn to the fallback. The figure before it has been
        // destroyed by now.
        if (m_skeletonGraphic is null) return false;
        m_skeletonService.Dress(m_skeletonGraphic, card.GetCharacterPlotPointResource()!);
        m_skeletonGraphic.Node.SetAsFirst();
        return true;
    }
}
