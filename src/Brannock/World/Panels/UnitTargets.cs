using Brannock.App;
using Tivra;

namespace Brannock.World;

/// <summary>Where a business stands among the targets of its units, and what it pays.</summary>
internal static class UnitTargets
{
    /// <summary>The payout of a cycle; for a business that is not bought yet, what its first unit will pay.</summary>
    public static double PayoutWhenOpen(this IBaseCollectorEntity producer, IModifierManager modifiers)
    {
        if (producer.IsBought()) return producer.payout;
        var payout = producer.baseCollectorBalanceData.basePayout;
        modifiers.ApplyModifiers<GeneratorPayoutModifierCategoryData>(producer, ref payout);
        return payout;
    }

    /// <summary>The length of a cycle as a text. Before a collector is bought it is the usual one, not the short first one.</summary>
    public static string DisplayableDuration(this IBaseCollectorEntity producer)
    {
        var hasOwnDuration = producer.IsBought() || producer is IGeneratorEntity;
        return ((double)(hasOwnDuration ? producer.duration : producer.baseCollectorBalanceData.baseDuration)).ToDisplayableDateTime();
    }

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
