namespace Brannock.World;

/// <summary>Finds what belongs to a business or a collector by the id of its definition.</summary>
public sealed class GeneratorPanelManager
{
    public Dictionary<string, GeneratorPanel> GeneratorPanels { get; } = [];
    public Dictionary<string, UIGeneratorPanel> UIGeneratorPanels { get; } = [];
    public Dictionary<string, CollectorPanel> CollectorPanels { get; } = [];
}
