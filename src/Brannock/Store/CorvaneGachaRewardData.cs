/*
 * Adds the resource by which a basket's title and icon are found.
 */
using Brannock.Content;
using Tivra;

namespace Brannock.Store;

public class CorvaneGachaRewardData() : GachaRewardData("", []), IResourceData
{
    protected string _resource = "";

    public virtual string resource => _resource;
}
