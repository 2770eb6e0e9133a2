/*
 * Turns modifier amounts into shorter durations and keeps the result from falling below
 * BaseCollectorBalanceData.MIN_DURATION. The limit is checked after each single modifier, so the
 * next one starts from the raised value. An unknown symbol is passed over without a log entry, but
 * the limit still holds.
 */
using System.Globalization;

namespace Tivra;

/// <summary>Modifies a production time in milliseconds: "+" takes seconds off, "*" divides.</summary>
public abstract class SpeedModifierCategoryData : ModifierCategoryData
{
    protected SpeedModifierCategoryData() { }
    protected SpeedModifierCategoryData(IModifierCategoryData category) : base(category) { }
    protected SpeedModifierCategoryData(string id, int priority, string function) : base(id, priority, function) { }

    public override void Apply(double modifierAmount, ref double modifiedValue)
    {
        switch (operation)
        {
            case ModifierOperator.PLUS:
                // An amount of 1.5 takes 1500 milliseconds off.
                modifiedValue -= TimerUtil.SecondsToMilliseconds((float)modifierAmount);
                break;
            case ModifierOperator.MULTIPLY:
                // An amount of 2 turns 6000 milliseconds into 3000.
                modifiedValue /= modifierAmount;
                break;
        }
        if (modifiedValue < BaseCollectorBalanceData.MIN_DURATION)
        {
            EngineLog.message(string.Create(CultureInfo.InvariantCulture,
                $"{GetType().Name}: {id} is attempting to modify the speed: {modifiedValue} to be lower than the minimum generator speed: {BaseCollectorBalanceData.MIN_DURATION}"));
            modifiedValue = BaseCollectorBalanceData.MIN_DURATION;
        }
    }
}
