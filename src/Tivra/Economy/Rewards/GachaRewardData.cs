/*
 * Holds the slots of a pack and the weighted items in each, and creates the GachaReward that draws
 * from them.
 */
namespace Tivra;

/// <summary>A pack: every slot gives one of its items, drawn by weight.</summary>
public class GachaRewardData(string id, GachaSlot[] gachaSlots) : StaticData(id), IGachaRewardData
{
    [Needed] protected GachaSlot[] _gachaSlots = gachaSlots;
    protected bool _isContentSpecific;

    /// <summary>
    /// This is the stored array under an interface type, not a copy: writing to it changes the
    /// pack, and storing anything but a GachaSlot throws.
    /// </summary>
    public virtual IGachaSlot[] gachaSlots => _gachaSlots;
    public override bool isContentSpecific => _isContentSpecific;

    public virtual T? Create<T>(IDependencyContainer container) where T : class =>
        new GachaReward(id, this, container.Resolve<IRewardManager>()) as T;
}

public class GachaSlot(GachaItem[] gachaItems) : IGachaSlot
{
    [Needed] protected GachaItem[] _gachaItems = gachaItems;

    public IGachaItem[] gachaItems => _gachaItems;
}

/// <summary>
/// The weight counts relative to the other claimable items of its slot: 3 beside 1 is meant as
/// three chances in four.
/// </summary>
public class GachaItem(string rewardId, int weight) : IGachaItem
{
    [Names<IRewardData>] protected string _rewardId = rewardId;
    [Above(0)] protected int _weight = weight;

    public string rewardId => _rewardId;
    public int randomWeight => _weight;
}
