/*
 * Extends generator data with an art key and a category, where a blank category reads as "None".
 */
using Brannock.Content;
using Tivra;

namespace Brannock.World;

public class CorvaneGeneratorData : GeneratorData, IResourceData
{
    protected string _resource = "";
    protected string _category = "";

    public virtual string resource => _resource;
    public virtual string category => string.IsNullOrWhiteSpace(_category) ? "None" : _category;
}
