/*
 * Plays the rewards of a collected letter in one coroutine, with waits between the steps. It
 * expects a frame that MessageGifts.Give has already filled with its baskets; the wallet isn't
 * touched here.
 */
using System.Collections;
using Brannock.App;
using Brannock.Store;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>Shows what a letter has given: the currencies fly, the baskets open one by one, then the inbox comes back.</summary>
public sealed class MessageGiftFeedback(
    IMessageGiftManager manager, ScreenManager screenManager, UIExplosionService explosionService, Pointers pointers) : IDisposable
{
    /// <summary>Seconds from the first icon's landing to the end of the counter's jump.</summary>
    private const float LANDING_TIME = 0.4f;

    public void Play(MessageGiftFrame frame, Vector2 origin, int nextIndex) => Coroutiner.DoCoroutine(Show(frame, origin, nextIndex));

    public void Dispose() => pointers.UnlockAll(this);

    private IEnumerator Show(MessageGiftFrame frame, Vector2 origin, int nextIndex)
    {
        var flying = frame.CurrencyGift.Where(static gift => gift.Amount > 0).ToHashSet();
        // Loops over a copy, because a landing icon takes its gift out of the set, and that must
        // not disturb the loop.
        foreach (var gift in flying.ToArray())
            explosionService.DoCurrencyExplosion(
                gift.GiftableId!, origin, gift.Amount, fromWorldPosition: false, finishElementCallback: () => flying.Remove(gift));
        // Input is locked just when a basket is to follow, so that nothing else is opened before
        // it.
        if (frame.GachaGift.Count > 0) pointers.Lock(this);
        yield return Wait.Until(() => flying.Count == 0 && !screenManager.IsShown<MessageGiftScreen>());
        if (frame.CurrencyGift.Count > 0) yield return Wait.Seconds(LANDING_TIME);
        pointers.UnlockAll(this);

        foreach (var basket in frame.Baskets)
        {
            var screen = screenManager.GetScreen<UIGachaScreen>();
            screen.Show(basket);
            yield return Wait.Until(() => !screen.IsShown);
        }
        // The list is counted now, not when the play began, as it can have been replaced
        // meanwhile. An index behind the end, as after the last letter, leaves the inbox closed.
        if (nextIndex < manager.AllMessagesFormatted.Count && !screenManager.AnyScreenShown)
            screenManager.GetScreen<MessageGiftScreen>().Show(new(nextIndex));
    }
}
