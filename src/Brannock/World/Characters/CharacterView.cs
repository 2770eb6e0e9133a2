/*
 * Keeps a neighbour's sprite in step with its card and animates it on request. Setup stores the
 * card and its data and picks the first sprite. While enabled, the view listens for obtained
 * currencies and swaps the silhouette for the unlocked avatar. Taps are handled by the base class,
 * which reads the IsObtained flag that is set here together with the sprite.
 */
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>A neighbour beside the business that he or she helps: a silhouette until the card is there.</summary>
public sealed class CharacterView : CharacterHandler
{
    private const float HOP = 1.1f, HOP_SECONDS = 1.6f, GROWTH = 1.7f, GROW_SECONDS = 0.25f;

    private Picture m_picture = null!;
    private SwitchComponentLayer m_switchRendererLayer = null!;

    [Inject] private IEventManager m_eventManager = null!;
    [Inject] private AssetService m_assetService = null!;

    /// <summary>
    /// Set by Setup, which has to run before ID is read or a sprite is chosen.
    /// </summary>
    private CorvaneUpgradeableCurrencyData m_upgradeableCurrencyData = null!;
    private IDisposable? m_cardListener;

    /// <summary>The id of its card.</summary>
    public string ID => m_upgradeableCurrencyData.id;

    public SwitchComponentLayer SwitchRendererLayer => m_switchRendererLayer;

    /// <summary>Grows, jumps a few times on the spot, and shrinks again.</summary>
    public void Hop(float speed)
    {
        // Completing an earlier hop first keeps its enlarged scale from becoming the base of the
        // new one.
        StopHopping();
        Tween.PunchPosition(Node, new(0, HOP), HOP_SECONDS / speed, vibrato: 4, elasticity: 0).With(Ease.Linear);
        // Both target scales are read while the sequence is built, before it grows: from scale 1
        // it goes to 1.7 and back to 1. At speed 1 that takes 0.25 + 1.6 + 0.25 = 2.1 seconds, at
        // speed 2 half as long.
        Tween.Sequence()
            .Append(Tween.Scale(Node, Node.Scale * GROWTH, GROW_SECONDS / speed).With(Ease.OutBack))
            .Wait(HOP_SECONDS / speed)
            .Append(Tween.Scale(Node, Node.Scale, GROW_SECONDS / speed))
            .For(Node);
    }

    /// <summary>
    /// The tap's pulse is tied to the same node, so this ends it too, and a tap likewise ends a
    /// hop.
    /// </summary>
    public void StopHopping() => Loop.Use<Tweens>().Kill(Node, complete: true);

    public void Setup(
        IUpgradeableCurrency upgradeableCurrency, CorvaneUpgradeableCurrencyData upgradeableCurrencyData, bool isFlip, bool isObtained)
    {
        (UpgradeableCurrency, m_upgradeableCurrencyData) = (upgradeableCurrency, upgradeableCurrencyData);
        m_picture.FlipX = isFlip;
        SetCanOpenUpgradeableScreen(isBMAP: false);
        SetCharacterSprite(isObtained);
    }

    /// <summary>Also catches up on a card that was obtained while the view was hidden.</summary>
    protected override void OnEnable()
    {
        m_cardListener = m_eventManager.Listen<CurrencyObtainedEvent>(OnCurrencyObtained);
        if (UpgradeableCurrency is { obtained: true } && !IsObtained) SetCharacterSprite(isObtained: true);
    }

    protected override void OnDisable() => m_cardListener?.Dispose();

    private void SetCharacterSprite(bool isObtained)
    {
        IsObtained = isObtained;
        m_picture.Sprite = isObtained
            ? m_assetService.GetUnlockedAvatar(m_upgradeableCurrencyData.resource)
            : m_assetService.GetLockedAvatar(m_upgradeableCurrencyData.resource);
    }

    private void OnCurrencyObtained(CurrencyObtainedEvent gameEvent)
    {
        // The test is containment, not equality: a view with the ID "character_card_tilly_e3"
        // answers to that id and to any shorter id found within it. Once obtained, it ignores
        // further events.
        if (!IsObtained && ID.Contains(gameEvent.currency.currencyData.id, StringComparison.Ordinal)) SetCharacterSprite(isObtained: true);
    }
}
