/*
 * Keeps the gift's progress in the prefs, so that it survives a restart at each step. Accepting
 * the offer fixes the promised gift, the first login marks it as owed, and GiveReward, handed to
 * the reward dialog, clears the debt and pays. Initialize takes up whatever an earlier run or town
 * left open. What is shown and what is paid both come from Gift.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Store;
using Brannock.Ui;
using Tivra;

namespace Brannock.Accounts;

/// <summary>The gift for the first friends login of a save. It is owed from the login until its dialog is confirmed.</summary>
public sealed class FirstLoginReward(
    ISettingsReader settingsReader, IPrefsManager prefsManager, ICurrencyManager currencyManager, Wallet wallet, FacebookUser user,
    ScreenManager screenManager, RewardScreenController.Factory rewardScreenFactory, FeedbackManager feedbackManager,
    UIExplosionService explosionService, AssetService assetService, I18NBrannock i18N, LoadingScreen loadingScreen) : IInitializable
{
    private const double DEFAULT_REWARD_AMOUNT = 50;
    private const string FB_LOGGED_BEFORE_KEY = "facebook_logged_before", FB_NEED_GATHER_REWARD = "facebook_need_gather_reward";
    private const string ACCEPTED_KEY = "facebook_reward_accepted", PROMISED_KEY = "facebook_reward_promised";
    private const string FIRST_LOGIN_REWARD_AMOUNT_KEY = "fb_login_reward_amount";
    private const string FIRST_LOGIN_REWARD_CURRENCY_KEY = "fb_login_reward_currency";
    private const string KEY = "screen.settings.facebook.login_reward";

    public bool IsLoggedInBefore => prefsManager.Get(FB_LOGGED_BEFORE_KEY, false);
    public string FirstLoginCurrencyReward => Gift.currencyId;
    public double RewardAmount => Gift.currencyAmount;
    public Sprite? Icon => assetService.GetCurrencySprite(CurrencyData);

    /// <summary>As it was offered, whatever the remote settings say by now. They may also name a currency that this game doesn't have.</summary>
    private CurrencyAmount Gift
    {
        // Takes the first candidate whose currency the game knows: the promised gift, then the one
        // from the settings, then hard currency. If nothing is promised and the settings say 80 of
        // an unknown currency, the gift is 80 of hard currency. First throws if even that one is
        // missing from the manager.
        get
        {
            var amount = settingsReader.Get(FIRST_LOGIN_REWARD_AMOUNT_KEY, DEFAULT_REWARD_AMOUNT);
            CurrencyAmount[] gifts =
            [
                .. prefsManager.GetJson<CurrencyAmount[]>(PROMISED_KEY) ?? [],
                new(settingsReader.Get(FIRST_LOGIN_REWARD_CURRENCY_KEY, ""), amount),
            ];
            var known = currencyManager.GetAllCurrencies().Select(static currency => currency.staticDataId);
            return gifts.Append(new(TivraExtensions.HARD_CURRENCY_ID, amount)).First(gift => known.Contains(gift.currencyId));
        }
    }

    /// <summary>
    /// Never null here, since Gift picks only from the manager's own currencies.
    /// </summary>
    private ICurrencyData CurrencyData => currencyManager.GetCurrency(FirstLoginCurrencyReward)!.currencyData;
    private bool IsOwed => prefsManager.Get(FB_NEED_GATHER_REWARD, false);

    /// <summary>
    /// An owed gift is shown as soon as the loading screen is gone. An accepted offer without a
    /// finished login also waits for the user to be logged in. In other cases nothing is started.
    /// </summary>
    public void Initialize()
    {
        if (IsOwed) Coroutiner.WaitUntil(() => !loadingScreen.Node.ActiveSelf, ShowRewardScreen);
        else if (!IsLoggedInBefore && prefsManager.Has(ACCEPTED_KEY))
            Coroutiner.WaitUntil(() => !loadingScreen.Node.ActiveSelf && user.IsLoggedIn, OnFirstLogin);
    }

    /// <summary>Notes that the player logs in for the gift, so that it also comes when only a later town finishes that login.</summary>
    public void OnOfferAccepted()
    {
        Promise();
        prefsManager.Set(ACCEPTED_KEY, true, forceSerialize: true);
    }

    /// <summary>
    /// The login path and the wait in Initialize may both arrive here for one login; the check lets
    /// only the first through.
    /// </summary>
    public void OnFirstLogin()
    {
        if (IsLoggedInBefore) return;
        Promise();
        prefsManager.Set(FB_LOGGED_BEFORE_KEY, true);
        // Only this last write forces the serialization, so it must follow the promise and the
        // other flag.
        prefsManager.Set(FB_NEED_GATHER_REWARD, true, forceSerialize: true);
        ShowRewardScreen();
    }

    /// <summary>
    /// Gift prefers an existing promise, so promising again keeps the first offer: if the settings
    /// go from 50 to 80 between offer and login, the player still gets 50.
    /// </summary>
    private void Promise() => prefsManager.SetJson(PROMISED_KEY, new[] { Gift });

    /// <summary>
    /// FinishedFeedback is passed on to the dialog as the counterpart of DoFeedback and must stay
    /// there, so that this feedback is reported as over.
    /// </summary>
    private void ShowRewardScreen() => feedbackManager.DoFeedback(() =>
    {
        var message = string.IsNullOrEmpty(user.UserName) ? i18N.Get($"{KEY}_message_facebook") : i18N.Get($"{KEY}_message", user.UserName);
        // The texts are already looked up, hence no localizing in the dialog.
        var data = new RewardScreenData(
            GiveReward, i18N.Get($"{KEY}_title"), message, CurrencyData, RewardAmount, i18N.Get("button.awesome"), localizeText: false);
        screenManager.GetScreen<RewardScreen>().Show(
            rewardScreenFactory.Create(data), null, feedbackManager.FinishedFeedback, "ScreenSpace/Highlight");
    });

    private void GiveReward()
    {
        // A second confirmation finds nothing owed and pays nothing.
        if (!IsOwed) return;
        // Must be read before the promise is deleted; afterwards Gift would follow the current
        // settings and could differ from what the dialog showed.
        var gift = Gift;
        prefsManager.Set(FB_NEED_GATHER_REWARD, false);
        prefsManager.Delete(PROMISED_KEY);
        wallet.Give([gift], new(AnalyticsItemType.Facebook, "facebook_login"));
        // The explosion starts from the middle of the dialog, which is a position on the screen
        // and not in the world.
        var middle = screenManager.GetScreen<RewardScreen>().Node.Rect!.World.Center;
        explosionService.DoCurrencyExplosion(gift.currencyId, middle, gift.currencyAmount, fromWorldPosition: false);
    }
}
