using Tivra;

namespace Brannock.World;

/// <summary>A business without art and texts of its own.</summary>
public class BrannockGeneratorData : GeneratorData
{
    public BrannockGeneratorData() { }

    public BrannockGeneratorData(GeneratorData other) : base(other) { }

    public BrannockGeneratorData(string id, string[] associatedCharacterIds, string[] associatedCurrencyIds)
        : base(id, associatedCharacterIds, associatedCurrencyIds) { }
}
