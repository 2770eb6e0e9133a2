/*
 * Joins the static entries of the Board to the saved friend counts in one entity, which
 * CoolKidsListManager loads and reads. It holds no logic and takes its static id from the data.
 */
using Tivra;

namespace Brannock.Progression;

/// <summary>The Good Neighbour Board as it is played.</summary>
public interface ICoolKidsList : IEntityController
{
    ICoolKidsListData CoolKidsListData { get; }
    ICoolKidsListSavedData CoolKidsListSavedData { get; }
}

public class CoolKidsList(string instanceId, ICoolKidsListData data, ICoolKidsListSavedData savedData)
    : EntityController(instanceId), ICoolKidsList
{
    public override string staticDataId => CoolKidsListData.id;
    public ICoolKidsListData CoolKidsListData { get; } = data;
    public ICoolKidsListSavedData CoolKidsListSavedData { get; } = savedData;
}
