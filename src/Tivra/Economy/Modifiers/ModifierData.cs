using System.Globalization;
using Newtonsoft.Json;

namespace Tivra;

/// <summary>One rule of a modifier: which category it applies, to whom, and how much of it at each index.</summary>
public class ModifierData(bool affectAll, string modifiableId, string modifierCategoryId, double[] amounts) : IModifierData
{
    protected bool _affectAll = affectAll;
    [Names<IModifiableData>, Optional("_affectAll")] protected string _modifiableId = modifiableId;
    [Names<IModifierCategoryData>] protected string _modifierCategoryId = modifierCategoryId;
    [Above(0)] protected double[] _amounts = amounts;

    [JsonIgnore]
    protected IModifierCategoryData? _modifierCategoryData;

    public bool affectAll => _affectAll;
    public string modifiableId => _modifiableId;
    public virtual string modifierCategoryId => _modifierCategoryId;
    public IModifierCategoryData? modifierCategoryData => _modifierCategoryData;
    public double[] amounts => _amounts;

    public virtual void Initialize(IModifierCategoryData? category) => _modifierCategoryData = category;

    // A record without amounts fails like one asked for a negative index: the array itself refuses -1.
    public virtual double GetAmount(int index) => _amounts[Math.Min(index, _amounts.Length - 1)];

    public virtual int CompareTo(IModifierData? other)
    {
        if (other?.modifierCategoryData is not { } otherCategory || _modifierCategoryData is not { } category)
        {
            return 1;
        }
        if (ReferenceEquals(category, otherCategory))
        {
            return 0;
        }
        var byPriority = category.priority.CompareTo(otherCategory.priority);
        return byPriority != 0
            ? byPriority
            : CultureInfo.InvariantCulture.CompareInfo.Compare(category.id, otherCategory.id);
    }
}
