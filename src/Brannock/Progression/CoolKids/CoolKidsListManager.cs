using Tivra;

namespace Brannock.Progression;

/// <summary>The Good Neighbour Board as it is played.</summary>
public interface ICoolKidsList : IEntityController
{
    ICoolKidsListData CoolKidsListData { get; }
}

public class CoolKidsList(string instanceId, ICoolKidsListData data) : EntityController(instanceId), ICoolKidsList
{
    public override string staticDataId => CoolKidsListData.id;
    public ICoolKidsListData CoolKidsListData { get; } = data;
}

public interface ICoolKidsListManager
{
    /// <summary>Null in a content without one.</summary>
    ICoolKidsList? CoolKidsList { get; }
}

/// <summary>Made anew for each content that is loaded.</summary>
public sealed class CoolKidsListManager(ILoaderService loaderService) : ICoolKidsListManager
{
    public ICoolKidsList? CoolKidsList { get; } = loaderService.LoadAllEntitiesOfType<ICoolKidsList, ICoolKidsListData>().FirstOrDefault();
}
