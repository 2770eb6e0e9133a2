/*
 * Fills one carousel banner with an offer and the portrait of its associated character.
 * SpecialOfferStoreCarousel calls SetupSpecialOffer and CanUpdateTimer on its banners at each page
 * change, and a successful tap reports back by switching off the carousel's automatic swiping.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Offers;

/// <summary>An offer's banner in the market, with the neighbour who recommends it. A tap opens the offer.</summary>
public sealed class SpecialOfferStoreCarouselItem : Component
{
    private Picture m_neighbourPicture = null!;
    private Button m_openButton = null!;
    private SpecialOfferPanel m_panel = null!;

    [Inject] private AssetService m_assetService = null!;
    [Inject] private ICurrencyManager m_currencyManager = null!;
    [Inject] private IStaticDataManager m_staticDataManager = null!;

    private SpecialOfferStoreCarousel? m_carousel;

    public void SetupSpecialOffer(SpecialOfferStoreCarousel carousel, SpecialOfferScreenController controller)
    {
        // Compares controllers, not offers: an offer that starts again comes with a new controller
        // and is therefore set up afresh.
        if (m_panel.Controller == controller) return;
        m_carousel = carousel;
        m_panel.SetController(controller, isFullLayout: false);
        var characterId = controller.SpecialOffer.specialOfferData.associatedCharacterId;
        // Takes the first character whose id contains the given text, with case respected, so a
        // partial id is enough.
        var character =
            Array.Find(m_staticDataManager.GetAllData<ICharacterData>(), c => c.id.Contains(characterId, StringComparison.Ordinal));
        var card = character?.GetActiveUpgradeableCurrencyId() is { } cardId ? m_currencyManager.GetCurrency(cardId) : null;
        if (card?.currencyData is CorvaneUpgradeableCurrencyData data) m_neighbourPicture.Sprite =
            m_assetService.GetUnlockedAvatar(data.resource);
        else Log.Error("[SpecialOfferStoreCarouselItem] CorvaneUpgradeableCurrencyData is null.");
    }

    public void CanUpdateTimer(bool canUpdate) => m_panel.CanUpdate = canUpdate;

    protected override void Awake() => m_openButton.AddListener(() =>
    {
        // Swiping stops only if the offer was still active and its screen opened; the carousel's
        // next Refresh sets the flag anew.
        if (m_panel.Controller?.TryOpen() == true) m_carousel?.CanAutoSwipping = false;
    });
}

/// <summary>One dot under the carousel.</summary>
public sealed class SpecialOfferStoreGuidePoint : Component
{
    private Node m_selectedImage = null!;

    public void SetSelected(bool isSelected) => m_selectedImage.SetActive(isSelected);
}
