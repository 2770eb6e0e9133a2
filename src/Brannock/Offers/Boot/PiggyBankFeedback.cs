/*
 * Plays the effects of the piggy bank in the interface; the amounts themselves are saved by
 * PiggyBankManager before it calls here. ShowFill starts a coroutine for each fill, which swaps
 * the icon of the market's tab, sends the Pearls there and puts the icon back. Several flights can
 * overlap and share one counter for that icon. ShowEmptied tells listeners of the sale and redraws
 * an open market.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Brannock.Progression;
using Brannock.Store;
using Brannock.Story;
using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <summary>What the interface shows when the piggy bank is filled or emptied.</summary>
public sealed class PiggyBankFeedback(
    IHomeMenu menu, UIGoalPanel goalPanel, SignalBus signalBus, InterfaceAttention attention,
    ScreenManager screenManager, UIExplosionService explosionService, AssetService assetService, AudioManager audioManager)
{
    private const string PIGGY_BANK_HUD_ICON = "piggy_bank", STORE_HUD_ICON = "store";
    private const float ICON_LINGERS_SECONDS = 0.5f;

    /// <summary>
    /// Flights that have changed the tab's icon and not yet ended.
    /// </summary>
    private int m_flights;

    public Vector2 PlaceOf(IGoal goal) => goalPanel.GetGoalItem(goal.staticDataId)?.Node.Rect?.World.Center ?? Vector2.Zero;

    /// <summary>Lets Pearls fly to the market's tab, which shows the boot meanwhile.</summary>
    public void ShowFill(double amount, Vector2 origin)
    {
        // Without a market tab that can be pressed, the flight is left out; the fill is already
        // saved by then.
        if (menu.GetMenuButtonsStructByType(MenuButtonTypes.STORE)?.Button is { IsInteractable: true } tab)
            Coroutiner.DoCoroutine(Fly(amount, origin, tab));
    }

    public void ShowEmptied()
    {
        signalBus.Fire<PiggyBankEmptiedSignal>();
        if (screenManager.IsShown<UIStoreScreen>()) screenManager.GetScreen<UIStoreScreen>().Refresh();
    }

    private IEnumerator Fly(double amount, Vector2 origin, UISelectableButton tab)
    {
        yield return null;
        // A flight holds back while something else has the player's attention, and is not counted
        // until it begins.
        yield return Wait.Until(() => !attention.IsTaken);
        m_flights++;
        tab.SetIcon(assetService.GetBottomHUDSprite(PIGGY_BANK_HUD_ICON));
        var hasArrived = false;
        explosionService.DoCurrencyExplosion(
            TivraExtensions.HARD_CURRENCY_ID, origin, amount, fromWorldPosition: false, finishElementCallback: () => hasArrived = true,
            target: tab.Node, holdsCounter: false);
        yield return Wait.Until(() => hasArrived);
        audioManager.PostEvent("Play_piggy_fill");
        yield return Wait.Seconds(ICON_LINGERS_SECONDS);
        // Only the last flight restores the market icon. If a second one starts while the first is
        // under way, the first takes the count from 2 to 1 and leaves the boot on the tab.
        if (--m_flights == 0) tab.SetIcon(assetService.GetBottomHUDSprite(STORE_HUD_ICON));
    }
}
