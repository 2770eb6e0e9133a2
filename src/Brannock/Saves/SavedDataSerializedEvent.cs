using Tivra;

namespace Brannock.Saves;

/// <summary>What a flush has just handed over to be written.</summary>
public class SavedDataSerializedEvent() : PooledEvent(typeof(SavedDataSerializedEvent))
{
    /// <summary>Saved id to text, null for a deleted record. The first one is the stamp of the flush.</summary>
    public OrderedDictionary<string, string?> savedDataJson { get; set; } = [];
    public Dictionary<string, ISavedData> savedData { get; set; } = [];

    public override void OnReturnToPool() => savedData = [];
}
