using System.Globalization;
using Brannock.Content;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>The texts, prices and rewards of one offer, and its purchase.</summary>
public sealed class SpecialOfferScreenController(
    ISpecialOffer offer, ITimerService timerService, IRewardManager rewardManager, I18NBrannock i18N, IStoreManager storeManager,
    FeedbackManager feedbackManager, ScreenManager screenManager) : IScreenController
{
    private const string KEY_PREFIX = "screen.special_offer.";

    public ISpecialOffer SpecialOffer => offer;
    public string SpecialOfferId => Data.id;
    public string SpecialOfferResource => Data.resource;
    public int SpecialOfferDiscount => Data.discount;
    public string DiscountText => i18N.Get($"{KEY_PREFIX}percentage_discount", Data.discount.ToString(CultureInfo.CurrentCulture));
    public string SpecialOfferPrice => Requirement?.GetDisplayablePrice() ?? PurchaseService.UNKNOWN_PRICE;
    public string SpecialOfferFullPrice => Requirement?.GetDisplayableFullPrice(Data.discount) ?? PurchaseService.UNKNOWN_PRICE;
    public string SpecialOfferTitle => TextOf("title");
    public string SpecialOfferSmallTitle => TextOf("small_title");
    public string SpecialOfferDescription => TextOf("description");
    public CurrencyAmount[] Rewards => offer.rewardIds is [var first, ..] ? rewardManager.GetReward(first)?.CalculateRewards(0) ?? [] : [];

    /// <summary>In milliseconds; 0 for an offer without end.</summary>
    public double TimeRemaining =>
        Math.Max(0, offer.specialOfferSavedData.timeStartedInMilliseconds + Data.durationInMilliseconds - timerService.timestamp);

    private ISpecialOfferData Data => offer.specialOfferData;
    private StoreItemIAPRequirement? Requirement => storeManager.GetProduct(Data.id)?.Requirement as StoreItemIAPRequirement;

    /// <summary>Shows the offer's screen. False when the offer is over.</summary>
    public bool TryOpen()
    {
        if (offer.isActive) screenManager.GetScreen<SpecialOfferContainerScreen>().Show(this);
        else Log.Info("[UISpecialOfferButton.OnSpecialOfferButtonClick] This special offer isn't active anymore.");
        return offer.isActive;
    }

    /// <summary>Hides the offers' screen if it shows this one.</summary>
    public void Close()
    {
        if (!screenManager.IsShown<SpecialOfferContainerScreen>()) return;
        var screen = screenManager.GetScreen<SpecialOfferContainerScreen>();
        if (screen.Controller.SpecialOffer == offer) screen.Hide();
    }

    public void OnBuySpecialOffer() => storeManager.BuyProduct(Data.id, isBought =>
    {
        if (!isBought) return;
        Close();
        var screen = screenManager.GetScreen<SpecialOfferRewardScreen>();
        // A neighbour who came with the offer holds the queue already, and waits for the town to be greeted
        if (feedbackManager.IsPlaying) screen.Show(this);
        else feedbackManager.DoFeedback(() => screen.Show(this, onAfterHideCallback: feedbackManager.FinishedFeedback));
    }, showProcessingOverlay: true);

    /// <summary>The offer's own text, else that of all offers.</summary>
    private string TextOf(string part) =>
        Array.Find([$"{KEY_PREFIX}{Data.id}.{part}", KEY_PREFIX + part], i18N.Has) is { } key ? i18N.Get(key) : "";

    public sealed class Factory : Factory<ISpecialOffer, SpecialOfferScreenController>;
}
