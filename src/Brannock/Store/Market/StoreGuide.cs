using Brannock.Content;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>Takes the player to a section of the market.</summary>
public sealed class StoreGuide(
    ScreenManager screenManager, IHomeMenu menu, CurrencyService currencyService, ICurrencyManager currencyManager,
    FloatingText.Factory floatingText, AudioManager audioManager, I18NBrannock i18N)
{
    public const string NOT_ENOUGH_KEY = "floating_text.not_enough";
    private const float SCROLL_SECONDS = 0.33f;

    /// <summary>Closes other screens on the way. False, and nothing happens, while the market's tab is locked.</summary>
    public bool Open(StoreItemCategory category)
    {
        if (menu.GetMenuButtonsStructByType(MenuButtonTypes.STORE)?.Button is not { IsInteractable: true } tab) return false;
        if (!tab.IsSelected)
        {
            screenManager.HideAllScreens();
            menu.SetButtonSelected(MenuButtonTypes.STORE);
        }
        screenManager.GetScreen<UIStoreScreen>().ScrollToCategory(category, SCROLL_SECONDS);
        return true;
    }

    /// <summary>Says that the player has too little of the currency, and leads to where it is sold.</summary>
    public void ShowShortage(string currencyId)
    {
        audioManager.PlayLockedSound();
        var currency = currencyManager.GetCurrency(currencyId)!;
        Open(currency == currencyService.SoftCurrency ? StoreItemCategory.SOFT_CURRENCY_BUNDLE : StoreItemCategory.HARD_CURRENCY_BUNDLE);
        // The market would end a message that was there before it
        floatingText.Create(new FloatingData(i18N.Get(NOT_ENOUGH_KEY, i18N.GetCurrencyName(currency.currencyData))));
    }
}
