/*
 * Gives definitions a short call that returns a new builder, to be set up through its With methods
 * and then built. Because the class is partial, the starters for economy, goals and producers join
 * these under the one name A.
 */
namespace Tivra.Tools.Test;

/// <summary>Starts the builder of a definition: <c>A.StageData().WithId("forge")</c>.</summary>
public static partial class A
{
    public static CurrencyAmountBuilder CurrencyAmount() => new();
    public static CurrencyDataBuilder CurrencyData() => new();
    public static RarityDataBuilder RarityData() => new();
    public static TagDataBuilder TagData() => new();
    public static TagConsumerDataBuilder TagConsumerData() => new();
    public static ContentDataBuilder ContentData() => new();
    public static StageDataBuilder StageData() => new();
    public static GoalDataSequenceBuilder GoalDataSequence() => new();
    public static DummyContextBuilder DummyContext() => new();
}
