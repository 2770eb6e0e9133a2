/*
 * Sorts a letter's gifts into currencies, baskets and plain rewards, and later turns them into
 * amounts for the wallet. TryBuildMessageFrame has to come first, because the later steps rely on
 * its having found each gift's definition. AmountsOf serves both the cards in the row and Give,
 * and takes no more than the first amount of a plain reward, so what is shown is what is paid.
 */
using Brannock.Analytics;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Store;
using Skelmir.Models.Entities;
using Tivra;

namespace Brannock.Accounts;

/// <summary>Finds the definitions behind a letter's gifts, and gives them.</summary>
public sealed class MessageGifts(
    IContent content, IStaticDataManager staticDataManager, IRewardManager rewardManager, Wallet wallet)
{
    /// <summary>Always the same, so that a gift gives what it shows.</summary>
    private const int SEED = 0;
    private const int CURRENCY_TYPE = 1;
    private const string EVENT_PREFIX = "event";

    /// <summary>
    /// A basket gift with an amount of zero or less still counts as one basket.
    /// </summary>
    public static int CountOfBaskets(Gift gift) => Math.Max(1, gift.Amount);

    /// <summary>Null when a gift is unknown, or belongs to another content.</summary>
    public MessageGiftFrame? TryBuildMessageFrame(Message message)
    {
        var frame = new MessageGiftFrame(message, [], [], []);
        foreach (var gift in message.Gifts ?? [])
        {
            // One unknown gift drops the whole letter, so that it can't be collected with a part
            // of its gifts missing.
            if (FindData(gift) is not { } data)
            {
                Log.Error($"MessageGiftManager:TryBuildMessageFrame: {gift.GiftableId} isn't ICurrency either IReward!");
                return null;
            }
            if (!BelongsToContent(data)) return null;
            var list = gift.Type == CURRENCY_TYPE ? frame.CurrencyGift
                : data is CorvaneGachaRewardData ? frame.GachaGift : frame.RewardGift;
            list.Add(gift);
        }
        return frame;
    }

    /// <summary>What the letter's currencies and plain rewards come to.</summary>
    public CurrencyAmount[] AmountsOf(MessageGiftFrame frame) =>
    [
        .. frame.CurrencyGift.Select(static gift => new CurrencyAmount(gift.GiftableId!, gift.Amount)),
        .. frame.RewardGift.SelectMany(gift => RewardOf(gift).CalculateRewards(SEED).Take(1)),
    ];

    /// <summary>
    /// Works for gifts from GachaGift, which were sorted by this very type; the cast throws for
    /// others.
    /// </summary>
    public string BasketResourceOf(Gift gift) => ((CorvaneGachaRewardData)RewardOf(gift).rewardData).resource;

    public void Give(MessageGiftFrame frame)
    {
        // All is drawn first: a gift can change what a basket holds
        var amounts = AmountsOf(frame).ToList();
        foreach (var gift in frame.GachaGift)
        {
            var (reward, count) = (RewardOf(gift), CountOfBaskets(gift));
            // Drawn once for all baskets of the gift. With a count of 3 and a draw of 50, the
            // wallet gets 150 and each of the three screens is handed the draw of 50.
            var draw = reward.CalculateRewards(SEED);
            // An empty draw adds neither amounts nor screens.
            if (draw.Length == 0) continue;
            amounts.AddRange(draw.Select(amount => new CurrencyAmount(amount.currencyId, amount.currencyAmount * count)));
            var openings = Enumerable.Range(0, count).Select(_ => new GachaScreenController(BasketResourceOf(gift), draw, reward));
            // The openings are built when Baskets is enumerated; the variables they use belong to
            // this turn of the loop, so each keeps its own draw.
            frame.Baskets = frame.Baskets.Concat(openings);
        }
        amounts.RemoveAll(static amount => amount.currencyAmount <= 0);
        wallet.Give([.. amounts], new(AnalyticsItemType.Gift, "gift", new(WexmoorSourceParameters.Gift)));
    }

    private IReward RewardOf(Gift gift) => rewardManager.GetReward(gift.GiftableId!)!;

    private IStaticData? FindData(Gift gift) => gift.Type == CURRENCY_TYPE
        ? staticDataManager.FindData<ICurrencyData>(gift.GiftableId)
        : staticDataManager.FindData<IRewardData>(gift.GiftableId);

    private bool BelongsToContent(IStaticData data)
    {
        // The hard currency and whatever isn't content-specific pass everywhere.
        if (data.id == TivraExtensions.HARD_CURRENCY_ID || !data.isContentSpecific) return true;
        // An id such as "event7_coins" passes where the content's id is "event7"; a
        // content-specific id without the prefix passes in the main game.
        return data.id.StartsWith(EVENT_PREFIX, StringComparison.Ordinal)
            ? data.id.StartsWith(content.contentData.id, StringComparison.Ordinal)
            : content.IsMainGame();
    }
}
