/*
 * Shows a neighbour's picture in the town, locked or unlocked, and switches it when the card is
 * obtained. Setup gives it the card and the first state; from then on an event or the check in
 * OnEnable unlocks it. SetCharacterSprite keeps the picture and IsObtained in step, and the base
 * class reads IsObtained to decide whether a tap is answered.
 */
using Brannock.Content;
using Tivra;

namespace Brannock.Cards;

/// <summary>A neighbour beside the business that he or she helps: a silhouette until the card is there.</summary>
public sealed class CharacterView : CharacterHandler
{
    private Picture m_picture = null!;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AssetService m_assetService = null!;

    private CorvaneUpgradeableCurrencyData m_upgradeableCurrencyData = null!;

    /// <summary>The card's.</summary>
    public string ID => m_upgradeableCurrencyData.id;

    public void Setup(IUpgradeableCurrency upgradeableCurrency, CorvaneUpgradeableCurrencyData upgradeableCurrencyData, bool isFlip, bool isObtained)
    {
        (UpgradeableCurrency, m_upgradeableCurrencyData) = (upgradeableCurrency, upgradeableCurrencyData);
        m_picture.FlipX = isFlip;
        SetCharacterSprite(isObtained);
    }

    /// <summary>What was obtained while nobody saw it counts as well.</summary>
    protected override void OnEnable()
    {
        m_eventManager.Subscribe<CurrencyObtainedEvent>(OnCurrencyObtained);
        // Events are missed while the node is disabled, hence this look at the card. Before Setup
        // the card is null and nothing happens.
        if (UpgradeableCurrency is { obtained: true } && !IsObtained) SetCharacterSprite(isObtained: true);
    }

    protected override void OnDisable() => m_eventManager.Unsubscribe<CurrencyObtainedEvent>(OnCurrencyObtained);

    private void SetCharacterSprite(bool isObtained)
    {
        IsObtained = isObtained;
        m_picture.Sprite = isObtained
            ? m_assetService.GetUnlockedAvatar(m_upgradeableCurrencyData.resource)
            : m_assetService.GetLockedAvatar(m_upgradeableCurrencyData.resource);
    }

    private void OnCurrencyObtained(CurrencyObtainedEvent gameEvent)
    {
        // A substring test: an obtained id that is only a part of this ID unlocks the neighbour
        // too.
        if (!IsObtained && ID.Contains(gameEvent.currency.currencyData.id, StringComparison.Ordinal)) SetCharacterSprite(isObtained: true);
    }
}
