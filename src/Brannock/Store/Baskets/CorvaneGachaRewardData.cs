using Brannock.App;
using Tivra;

namespace Brannock.Store;

public class CorvaneGachaRewardData() : GachaRewardData("", []), IResourceData
{
    [Art] protected string _resource = "";
    protected int _rerollCost;

    public virtual string resource => _resource;
    /// <summary>Pearls for a second draw; 0 offers none.</summary>
    public virtual int rerollCost => _rerollCost;
}
