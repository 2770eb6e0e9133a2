using Brannock.Store;
using Skelmir.Models.Entities;

namespace Brannock.Accounts;

/// <summary>A letter with its gifts sorted by kind.</summary>
public sealed class MessageGiftFrame(Message message, List<Gift> gachaGift, List<Gift> currencyGift, List<Gift> rewardGift)
{
    public Message CurrentMessage => message;
    public List<Gift> GachaGift => gachaGift;
    public List<Gift> CurrencyGift => currencyGift;
    public List<Gift> RewardGift => rewardGift;
    public bool Collected { get; set; }
    public Sprite? ImageDownloaded { get; set; }
    /// <summary>One entry for each basket that was given.</summary>
    public IEnumerable<GachaScreenController> Baskets { get; set; } = [];
    public bool HasGifts => gachaGift.Count + currencyGift.Count + rewardGift.Count > 0;
}
