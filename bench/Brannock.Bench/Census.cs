/*
 * Walks the object graph breadth first in the constructor and answers later questions from what
 * that walk recorded. Each reference object is noted once, with the object that first led to it,
 * so the notes form a tree of shortest ways back to the root. PartsOf decides where a value leads,
 * while HoldsReferences and FieldsOf prune the fields and arrays that lead nowhere. A census is a
 * snapshot, and it keeps what it found alive for as long as it is held.
 */
using System.Reflection;
using Brannock.Engine;

namespace Brannock.Bench;

/// <summary>
/// Counts all that can be reached from an object, field by field. So it also finds destroyed nodes that are still held, and every
/// subscription, whether to a bus or to a plain event.
/// </summary>
internal sealed class Census
{
    private const BindingFlags FIELDS = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly Dictionary<Type, FieldInfo[]> _fields = [];
    private readonly Dictionary<object, object?> _holders = new(ReferenceEqualityComparer.Instance);
    private readonly Queue<(object Value, object Holder)> _waiting = new();

    public Census(object root)
    {
        // The census stands in as the root's holder, which is the mark at which WayTo stops
        // climbing.
        _waiting.Enqueue((root, this));
        while (_waiting.TryDequeue(out var next))
        {
            var isStruct = next.Value is ValueType;
            // A struct field read through reflection arrives in a new box, so identity says
            // nothing about it. Structs are therefore not recorded, and their parts count as held
            // by the struct's own holder.
            if (!isStruct && !_holders.TryAdd(next.Value, next.Holder)) continue;
            foreach (var part in PartsOf(next.Value))
                if (part is not (null or string or MemberInfo or Assembly or Pointer or Thread) && !part.GetType().IsPrimitive)
                    _waiting.Enqueue((part, isStruct ? next.Holder : next.Value));
        }
    }

    public int Objects => _holders.Count;
    public int Nodes => _holders.Keys.Count(static o => o is Node);
    public int Scenes => _holders.Keys.Count(static o => o is Scene);

    /// <summary>Delegates into the game's own code.</summary>
    public int Handlers =>
        _holders.Keys.Count(static o => o is Delegate { HasSingleTarget: true, Target: { } target } && IsOurs(target.GetType()));

    public Dictionary<Type, int> CountTypes() => _holders.Keys.CountBy(static o => o.GetType()).ToDictionary();

    /// <summary>The shortest chain of holders of the farthest object of that type.</summary>
    public string WayTo(Type type)
    {
        var way = new Stack<string>();
        // Keys are never removed, so they enumerate in the order of the walk and the last match is
        // the farthest. At least one object of the type must have been found, or Last throws.
        for (var step = _holders.Keys.Last(o => o.GetType() == type); step != this; step = _holders[step]!) way.Push(step.GetType().Name);
        return string.Join(" > ", way);
    }

    private static bool IsOurs(Type type) => type.Namespace?.Split('.')[0] is "Brannock" or "Tivra" or "Skelmir";

    private IEnumerable<object?> PartsOf(object value) => value switch
    {
        Delegate { HasSingleTarget: true } handler => [handler.Target],
        Delegate handlers => handlers.GetInvocationList(),
        Array array => HoldsReferences(array.GetType().GetElementType()!) ? array.Cast<object?>() : [],
        _ => FieldsOf(value.GetType()).Select(field => field.GetValue(value)),
    };

    /// <summary>
    /// An enum or a struct of plain numbers has no field that passes, so an array of them is
    /// skipped. The primitive test must come before FieldsOf: an int's own field is an int again,
    /// and the recursion would not end.
    /// </summary>
    private bool HoldsReferences(Type type) =>
        !type.IsPrimitive && !type.IsPointer && !type.IsFunctionPointer && (!type.IsValueType || FieldsOf(type).Length > 0);

    private FieldInfo[] FieldsOf(Type? type)
    {
        if (type is null) return [];
        if (_fields.TryGetValue(type, out var known)) return known;
        // GetFields leaves out the private fields of base classes, so each level reads only what
        // it declares and appends its base type's list.
        return _fields[type] = [.. type.GetFields(FIELDS).Where(field => HoldsReferences(field.FieldType)), .. FieldsOf(type.BaseType)];
    }
}
