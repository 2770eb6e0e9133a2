/*
 * Generator data that also carries an art key and a category, both empty unless the data or the
 * constructor fills them.
 */
using Brannock.App;
using Tivra;

namespace Brannock.World;

public class CorvaneGeneratorData : GeneratorData, IResourceData
{
    [Art] protected string _resource = "";
    [Optional] protected string _category = "";

    public CorvaneGeneratorData() { }

    /// <summary>
    /// Stores the category as given; a blank one turns into "None" only when read.
    /// </summary>
    public CorvaneGeneratorData(string id, string[] associatedCharacterIds, string[] associatedCurrencyIds, string category)
        : base(id, associatedCharacterIds, associatedCurrencyIds) => _category = category;

    /// <summary>The key of its art and of its texts, such as "generator_duck_ferry".</summary>
    public virtual string resource => _resource ?? "";
    public virtual string category => string.IsNullOrWhiteSpace(_category) ? "None" : _category;
}
