/*
 * Combines a modifier's amount with a running value, passed by ref, using the arithmetic that the
 * operation symbol selects. Subclasses name the types they target and may replace the arithmetic,
 * as SpeedModifierCategoryData does. Priority and then id give the order in which
 * ModifierData.CompareTo ranks categories.
 */
namespace Tivra;

/// <summary>What a modifier changes, in which order and by which operation.</summary>
public abstract class ModifierCategoryData : IModifierCategoryData
{
    protected string _id;
    [Reads(@"\+|\*", "+ or *")] protected string _operation = "";
    protected int _priority;

    protected ModifierCategoryData() => _id = Guid.NewGuid().ToString();

    protected ModifierCategoryData(IModifierCategoryData category)
        : this(category.id, category.priority, category.operation) { }

    protected ModifierCategoryData(string id, int priority, string function)
    {
        _id = id;
        _priority = priority;
        _operation = function;
    }

    public virtual string id => _id;
    public abstract Type[] targetModifiableTypes { get; }
    public virtual string operation => _operation;
    public virtual int priority => _priority;
    public virtual bool isContentSpecific => false;

    public virtual void Apply(double modifierAmount, ref double modifiedValue)
    {
        switch (operation)
        {
            case ModifierOperator.PLUS:
                modifiedValue += modifierAmount;
                break;
            case ModifierOperator.MULTIPLY:
                modifiedValue *= modifierAmount;
                break;
            default:
                // An unknown symbol leaves modifiedValue as it was.
                TivraLog.LogException(new DataNotFoundException(
                    $"Invalid symbol [{operation}] found for the ModifierCategoryData {id}."));
                break;
        }
    }

    /// <summary>
    /// The hash rests on the id alone and compares it ordinally, so culture settings have no
    /// influence on it.
    /// </summary>
    public override int GetHashCode() => id.GetHashCode(StringComparison.Ordinal);
}
