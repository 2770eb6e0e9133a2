/*
 * Runs one review request at a time and leaves the asking to a subclass. AskReviewInApp stores the
 * callback and calls AskReview; the subclass must end each path with FinishAskingReview, or
 * m_askingReview stays set and later requests are turned down. ShouldAskForReview is for the
 * caller to consult first, as the asking methods do not check it.
 */
using Brannock.App;

namespace Brannock.Accounts;

/// <summary>Asks for a review: by the platform's own flow, or on the store's page.</summary>
public abstract class AppReviewManager(ISettingsReader settingsReader, IPreferences preferences, WebPages webPages, Device device)
{
    private const string APP_LINK_URL_KEY = "app_link_url", BLOCKED_CURRENCIES_KEY = "inapp_review_blocked_currencies";

    private bool m_askingReview;
    private Action<bool>? m_onProcessFinished;

    /// <param name="callback">True means only that the flow ran without an error.</param>
    public void AskReviewInApp(Action<bool>? callback)
    {
        // The running request keeps its own callback; only the new caller hears false.
        if (m_askingReview)
        {
            Log.Error("[AppReviewManager].[AskReviewInApp] Already waiting for a review process to finish or attempted to show in editor.");
            callback?.Invoke(false);
            return;
        }
        (m_askingReview, m_onProcessFinished) = (true, callback);
        AskReview();
    }

    /// <summary>False when there is no page to open.</summary>
    public bool AskReviewOnStorePage()
    {
        var address = settingsReader.Get(APP_LINK_URL_KEY, webPages.StorePage);
        return address.Length > 0 && device.Open(address);
    }

    public bool ShouldAskForReview()
    {
        var currency = preferences.GetUserISOCurrencyCode("");
        var blocked = settingsReader.Get(BLOCKED_CURRENCIES_KEY, "").ToLowerInvariant();
        Log.Info($"[AppReviewManager].[ShouldAskForReview] User currency is: {currency} and blocked currencies are: {blocked}");
        // An unknown currency does not block the request. Its length is tested first because every
        // string contains the empty one, so a match would otherwise always be found.
        return currency.Length == 0 || !blocked.Split(',').Any(part => part.Contains(currency, StringComparison.Ordinal));
    }

    protected abstract void AskReview();

    protected void FinishAskingReview(bool result)
    {
        Log.Info($"[AppReviewManager].[FinishAskingReview] Ask review process finished with result: {result}");
        // The state is cleared first, so that the callback may ask again at once without being
        // refused.
        var callback = m_onProcessFinished;
        (m_askingReview, m_onProcessFinished) = (false, null);
        callback?.Invoke(result);
    }
}
