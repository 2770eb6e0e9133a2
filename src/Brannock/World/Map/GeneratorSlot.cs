namespace Brannock.World;

/// <summary>Marks a place for a business.</summary>
public sealed class GeneratorSlot : Component;
