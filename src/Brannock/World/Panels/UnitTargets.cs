using Brannock.App;
using Tivra;

namespace Brannock.World;

/// <summary>Where a business stands among the targets of its units, and what it pays.</summary>
internal static class UnitTargets
{
    /// <summary>The payout of a cycle; before the purchase, that of the first unit.</summary>
    public static double PayoutWhenOpen(this IBaseCollectorEntity producer) =>
        producer.IsBought() ? producer.payout : producer.baseCollectorBalanceData.basePayout;

    /// <summary>The length of a cycle as a text. Before the purchase it is the usual one, not a collector's short first one.</summary>
    public static string DisplayableDuration(this IBaseCollectorEntity producer) =>
        ((double)(producer.IsBought() ? producer.duration : producer.baseCollectorBalanceData.baseDuration)).ToDisplayableDateTime();

    /// <summary>The units that it shall reach; null once the last target is hit.</summary>
    public static int? NextUnitTarget(this IGeneratorEntity generator) =>
        generator.generatorUnitTargetSequence.generatorUnitTargets
            .ElementAtOrDefault(generator.generatorEntitySavedData.generatorUnitTargetHit)?.generatorUnitAmount;

    /// <summary>How far it is with so many units on the way from the last target to the next one.</summary>
    public static float ShareOfUnitTarget(this IGeneratorEntity generator, int units)
    {
        if (generator.NextUnitTarget() is not { } next) return 1;
        var hit = generator.generatorEntitySavedData.generatorUnitTargetHit;
        var previous = hit > 0 ? generator.generatorUnitTargetSequence.generatorUnitTargets[hit - 1].generatorUnitAmount : 0;
        return (units - previous) / (float)(next - previous);
    }
}
