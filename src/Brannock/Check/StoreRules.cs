/*
 * Checks products, special offers, ranges of rewards and the stores of stages. Find goes through
 * the given content kind by kind, while the places where a product may be sold are gathered from
 * all assets, the remote settings and the code. IsFixed follows an offer's reward down to its
 * amounts to see whether chance has a part in it.
 */
using Brannock.App;
using Brannock.Offers;
using Brannock.Store;
using Tivra;

namespace Brannock.Check;

/// <summary>Finds what would be sold or won otherwise than it is shown, or not at all.</summary>
internal static class StoreRules
{
    public static IEnumerable<Fault> Find(AuthoredContent content, Assets assets)
    {
        // A remote setting can name another product, and the code names the Club's
        var sold = assets.Everything.NamesOf<IIAPProductData>().Select(static name => name.Id)
            .Concat(assets.ReadObject(Assets.REMOTE_SETTINGS).Properties().Select(static setting => $"{setting.Value}")).ToHashSet();
        // The period is looked at only when the product is sold, so a product has one fault at
        // most.
        foreach (var (record, product) in content.All<IIAPProductData>())
            if (!sold.Contains(record.Id) && !GameCode.Uses.Contains(record.Id)) yield return new(record, "is sold nowhere");
            else if (product is { Kind: ProductType.Subscription, Period: "" }) yield return new(record, "has no _period");
        // The count comes first, so that the first reward can be read without running out of range
        // when there is none.
        foreach (var (record, offer) in content.All<ISpecialOfferData>())
            if (offer.rewardIds.Length != 1) yield return new(record, "must have one reward: an offer shows only its first");
            else if (!IsFixed(offer.rewardIds[0])) yield return new(record, "must have fixed contents: what is shown is what is given");
        // Equal bounds are allowed; they make the fixed amount that IsFixed asks for.
        foreach (var (record, reward) in content.All<IRangeRewardData>())
            if (reward.min > reward.max) yield return new(record, "has a _min above its _max", "_min");
        foreach (var (record, stage) in content.All<CorvaneStageData>())
            if (content.Find<IStoreData>(stage.storeId) is null)
                yield return new(record, $"refers to \"{stage.storeId}\" in _storeId, which is no {nameof(IStoreData)}", "_storeId");

        // A hamper is fixed if each slot has exactly one item and that item's reward is fixed in
        // turn. A slot with 5 to 5 coins passes, one with 5 to 6 or with two items doesn't. A
        // reward that isn't found, or is of another kind, counts as not fixed.
        bool IsFixed(string rewardId) => content.Find<IRewardData>(rewardId) switch
        {
            CurrencyRewardData amount => amount.min == amount.max,
            IGachaRewardData hamper => hamper.gachaSlots.All(slot => slot.gachaItems is [var only] && IsFixed(only.rewardId)),
            _ => false,
        };
    }
}
