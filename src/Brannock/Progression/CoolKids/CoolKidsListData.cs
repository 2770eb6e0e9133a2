/*
 * Describes the Board's entries and builds the playable list from them. Create fetches the saved
 * record, naming this object as its provider, and CreateSavedData makes a new record with the id
 * it is given.
 */
using Tivra;

namespace Brannock.Progression;

/// <summary>The Good Neighbour Board: who stands above whom, the best first.</summary>
public interface ICoolKidsListData : IEntityData
{
    CoolKidData[] CoolKidsList { get; }
}

public class CoolKidsListData() : StaticData(""), ICoolKidsListData, ISavedDataProvider
{
    protected bool _isContentSpecific;
    [Needed] protected CoolKidData[] _coolKidsList = [];

    public override bool isContentSpecific => _isContentSpecific;
    public virtual CoolKidData[] CoolKidsList => _coolKidsList;

    /// <summary>
    /// The data's id serves both as the key of the record and as the instance id. The result is
    /// null when T is a type that CoolKidsList does not implement.
    /// </summary>
    public virtual T? Create<T>(IDependencyContainer container) where T : class
    {
        var record = container.Resolve<ISavedDataManager>().GetSavedData<ICoolKidsListSavedData, CoolKidsListData>(id, this)!;
        return new CoolKidsList(id, this, record) as T;
    }

    public ISavedData CreateSavedData(string savedId, IDependencyContainer container) => new CoolKidsListsListSavedData(savedId, container);
}

/// <summary>
/// CoolKidsListManager slices the entries by index and shows Position as the rank, so both have to
/// run in the same order.
/// </summary>
public class CoolKidData
{
    [Above(0), Rises] protected int _position;
    [Needed] protected string _name = "";
    [Above(0), Falls] protected int _friendsAmount;
    [Names<IRewardData>, Optional] protected string _rewardId = "";

    public int Position => _position;
    public string Name => _name;
    public int FriendsAmount => _friendsAmount;
    /// <summary>Earned by overtaking; empty for none.</summary>
    public string rewardId => _rewardId;
}
