/*
 * Checks offers and products once they are loaded as typed data. FindFaults gathers the rewards by
 * id and the product ids in use, then gives each record the first fault that fits. IsFixed follows
 * an offer's reward through nested gacha rewards down to plain amounts: 50 to 50 is fixed, 10 to
 * 50 is not.
 */
using System.Text.RegularExpressions;
using Brannock.Offers;
using Brannock.Store;
using Tivra;

namespace Brannock.Startup;

/// <summary>Finds data of the store that loads, but would be sold otherwise than it is shown.</summary>
internal static partial class StoreDataRules
{
    public static IEnumerable<DataFault> FindFaults(IEnumerable<AuthoredRecord> records)
    {
        // A lookup bears doubled ids, and gives an empty group for an unknown one, which IsFixed
        // then counts as fixed.
        var rewards = records.Select(static r => r.Data).OfType<IRewardData>().ToLookup(static r => r.id);
        // Without its first letter the ending fits both "productId" and "ProductId". A product
        // that only the code names counts as sold too.
        var sold = records.SelectMany(static r => r.Fields).Where(static f => f.Name.EndsWith("roductId", StringComparison.Ordinal))
            .Select(static f => f.Value.ToString()).Concat(CodeStrings.All).ToHashSet();
        foreach (var record in records)
        {
            // The order counts: the first case takes out offers without exactly one reward, before
            // the next reads rewardIds[0].
            var fault = record.Data switch
            {
                ISpecialOfferData { rewardIds.Length: not 1 } => "must have one reward: an offer shows only its first",
                ISpecialOfferData offer when !IsFixed(offer.rewardIds[0], rewards) =>
                    "must have fixed contents: what is shown is what is given",
                IIAPProductData { Price: <= 0 } => "has no price",
                IIAPProductData product when !sold.Contains(product.id) => "is sold nowhere",
                IIAPProductData { Kind: ProductType.Subscription } club when !Period().IsMatch(club.Period) => "has no period like P30D",
                _ => null,
            };
            if (fault is not null) yield return new(record, fault);
        }
    }

    /// <summary>An unknown reward is reported with the other references.</summary>
    private static bool IsFixed(string rewardId, ILookup<string, IRewardData> rewards) => rewards[rewardId].All(reward => reward switch
    {
        CurrencyRewardData amount => amount.min == amount.max,
        IGachaRewardData hamper => hamper.gachaSlots.All(slot => slot.gachaItems is [var only] && IsFixed(only.rewardId, rewards)),
        _ => false,
    });

    /// <summary>
    /// "P30D" and "P1Y6M" fit; "P" and "30D" don't.
    /// </summary>
    [GeneratedRegex(@"^P(\d+[YMWD])+$")] private static partial Regex Period();
}
