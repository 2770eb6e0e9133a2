/*
 * Presents one offer for direct purchase, without opening the offer's own screen. Setup fills in
 * texts, first reward and character when the offer changes, and refreshes the price on every call.
 * The character appears either as an animated figure or as a still picture, each under its own
 * parent node. Buy goes through the store manager and answers with a sound and currency
 * explosions, or with a floating message on failure.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>The offer without end in the market: its first reward, its price and the neighbour who serves it.</summary>
public sealed class UIStoreBestBuyItem : Component
{
    private const string USUAL_COSTUME = "standard", USUAL_MOOD = "neutral";

    private Picture m_rewardIcon = null!;
    private Node m_characterAvatar = null!, m_characterSprite = null!;
    private Label m_priceText = null!, m_rewardText = null!, m_descriptionText = null!, m_discountText = null!;
    private Button m_buyButton = null!;

    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private AssetService m_assetService = null!;
    [Inject] private SkeletonService m_skeletonService = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private IStoreManager m_storeManager = null!;
    [Inject] private SpecialOfferScreenController.Factory m_controllerFactory = null!;
    [Inject] private UIExplosionService m_explosionService = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private FloatingText.Factory m_floatingText = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private SpecialOfferScreenController? m_offer;
    private IUpgradeableCurrency? m_shownCard;
    /// <summary>
    /// Null while a still picture is shown, or before any character is.
    /// </summary>
    private Figure? m_figure;

    /// <summary>For the offer that it shows already, only the price is read again.</summary>
    public void Setup(ISpecialOffer offer)
    {
        if (m_offer?.SpecialOffer != offer)
        {
            m_offer = m_controllerFactory.Create(offer);
            m_descriptionText.Text = m_offer.SpecialOfferDescription;
            m_discountText.Text = m_offer.DiscountText;
            ShowReward(m_offer.Rewards.FirstOrDefault());
            ChangeBestDealCharacter(offer.specialOfferData.associatedCharacterId);
        }
        m_priceText.Text = m_offer.SpecialOfferPrice;
    }

    /// <summary>Shows the character's figure, or its still picture when it has none.</summary>
    public void ChangeBestDealCharacter(string characterId)
    {
        var cardId = m_staticDataManager.GetData<ICharacterData>(characterId)?.GetActiveUpgradeableCurrencyId();
        var card = cardId is null ? null : m_currencyManager.GetCurrency<IUpgradeableCurrency>(cardId);
        // Leaves the present character in place when the card is the same or names no actor.
        // m_shownCard is set only after this check, so it matches what was last built.
        if (card == m_shownCard || card?.GetCharacterPlotPointResource() is not { } actor) return;
        m_shownCard = card;
        // Both forms are cleared before building, since the previous character may have used
        // either one.
        m_figure?.Node.Destroy();
        m_characterSprite.DestroyChildren();
        var template = card.GetCharacterPlotPointSkeletonPrefab(m_assetService);
        m_figure = m_skeletonService.InstantiateSkeletonGraphicFromPrefab(template, m_characterAvatar);
        if (m_figure is not null)
        {
            m_skeletonService.Dress(m_figure, actor);
            m_figure.Play("happy", loop: true);
            AdjustSkeletonPrefabPosition.AdjustCharacterPosition(m_figure, m_characterAvatar);
            return;
        }
        // The resource reads as actor, dot, costume: "a.b" gives actor "a" in costume "b", while
        // plain "a" falls back to the usual costume. Parts after a second dot are ignored.
        var names = actor.Split('.');
        ShowStillPicture(names[0], names.ElementAtOrDefault(1) ?? USUAL_COSTUME);
    }

    protected override void Awake() => m_buyButton.AddListener(Buy);

    private void ShowStillPicture(string actor, string costume)
    {
        if ((ObjectTemplate?)m_assetService.GetPlotPointStaticActor(actor, costume, USUAL_MOOD) is not { } template) return;
        var still = m_instantiator.CreateLayout<PlotPointActorRenderer>(template.Layout, m_characterSprite);
        still.BaseActorImage.Sprite = m_assetService.GetPlotPointActorSprite(actor, costume, USUAL_MOOD);
    }

    private void ShowReward(CurrencyAmount reward)
    {
        // With an amount of 0 the text is emptied and the currency is not looked up; the icon
        // keeps its last sprite.
        var hasReward = reward.currencyAmount > 0;
        m_rewardText.Text = hasReward ? $"x{reward.currencyAmount}" : "";
        if (hasReward) m_rewardIcon.Sprite = m_assetService.GetCurrencyIcon(m_currencyManager.GetCurrency(reward.currencyId)!.currencyData);
    }

    private void Buy()
    {
        // Offer and position are captured at the tap because the store answers through a callback,
        // and Setup may have put another offer into m_offer by then. Setup must have run before
        // the button can be tapped.
        var (offer, origin) = (m_offer!, m_buyButton.Node.Rect!.World.Center);
        m_storeManager.BuyProduct(offer.SpecialOfferId, isBought =>
        {
            if (!isBought)
            {
                m_floatingText.Create(new FloatingData(m_i18N.Get("floating_text.purchase_failed")));
                return;
            }
            m_audioManager.PostEvent("Play_store_purchase");
            // Every reward gets its explosion, although the item itself displays only the first.
            foreach (var reward in offer.Rewards)
                m_explosionService.DoCurrencyExplosion(reward.currencyId, origin, reward.currencyAmount, fromWorldPosition: false);
        }, showProcessingOverlay: true);
    }
}
