using System.Collections.Concurrent;
using System.Reflection;

namespace Brannock.Engine;

/// <summary>A property that changes while the game runs: a clone starts without it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class RuntimeAttribute : Attribute;

/// <summary>A property or field that layouts may fill, with a plain value or with elements of the layout.</summary>
internal sealed record ComponentMember(string Name, Type Type, bool IsPublic, bool Needed, Func<object, object?> Get, Action<object, object?> Set)
{
    /// <summary>The type of what it refers to: a node, a component, one of its interfaces or a rectangle; null for plain values.</summary>
    public Type? Reference { get; } = ReferenceOf(ItemOf(Type) ?? Type);
    public bool IsList { get; } = ItemOf(Type) is not null;

    /// <summary>"m_confirmButton" takes the element "ConfirmButton".</summary>
    public string ElementName { get; } = char.ToUpperInvariant(Name[0]) + Name[1..];

    public object MakeList(IReadOnlyList<object?> items)
    {
        var array = Array.CreateInstance(ItemOf(Type)!, items.Count);
        for (var i = 0; i < items.Count; i++) array.SetValue(items[i], i);
        return Type.IsArray || Type.IsInterface ? array : Activator.CreateInstance(Type, array)!;
    }

    private static Type? ReferenceOf(Type type) =>
        type == typeof(Node) || type == typeof(LayoutRect) || type.IsSubclassOf(typeof(Component)) || type == typeof(Component) || type.IsInterface ? type : null;

    private static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() is var open && (open == typeof(List<>) || open == typeof(IReadOnlyList<>) || open == typeof(IList<>))
            ? type.GetGenericArguments()[0] : null;
}

/// <summary>What layouts can fill in a component class: public properties and fields, and the fields called m_something.</summary>
internal sealed class ComponentPlan
{
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly ConcurrentDictionary<Type, ComponentPlan> s_plans = new();

    private readonly ConstructorInfo _constructor;

    private ComponentPlan(Type type)
    {
        Type = type;
        _constructor = type.GetConstructor(Own, []) ?? throw new InvalidOperationException($"{type.Name} has no constructor without parameters");
        Members = FindMembers(type, Make());
    }

    public Type Type { get; }

    /// <summary>In the order in which they must be set: as declared, the most special class first.</summary>
    public IReadOnlyList<ComponentMember> Members { get; }

    public static ComponentPlan Of(Type type) => s_plans.GetOrAdd(type, static t => new(t));

    public Component Make() => (Component)_constructor.Invoke(null);

    public int IndexOf(string name)
    {
        for (var i = 0; i < Members.Count; i++)
            if (Members[i].Name.Equals(name, StringComparison.OrdinalIgnoreCase)) return i;
        return -1;
    }

    private static List<ComponentMember> FindMembers(Type type, Component sample)
    {
        var found = new List<ComponentMember>();
        var nullability = new NullabilityInfoContext();
        var injected = InjectedByMethods(type);
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
        {
            foreach (var property in level.GetProperties(Own).OrderBy(static p => p.MetadataToken))
                if (property is { GetMethod.IsPublic: true, SetMethod.IsPublic: true } && !property.IsDefined(typeof(InjectAttribute))
                    && property.GetIndexParameters().Length == 0 && found.TrueForAll(m => m.Name != property.Name))
                    Add(new(property.Name, property.PropertyType, !property.IsDefined(typeof(RuntimeAttribute)), Needed: false, property.GetValue, property.SetValue));
            foreach (var field in level.GetFields(Own).OrderBy(static f => f.MetadataToken))
            {
                var marked = field.Name.StartsWith("m_", StringComparison.Ordinal) && field.Name.Length > 2;
                if (!(marked || field.IsPublic) || field.IsInitOnly || field.IsDefined(typeof(InjectAttribute))) continue;
                var needed = marked && field.FieldType is { IsValueType: false, IsInterface: false } && !injected.Contains(field.FieldType) && field.GetValue(sample) is null
                    && nullability.Create(field).WriteState == NullabilityState.NotNull;
                Add(new(marked ? field.Name[2..] : field.Name, field.FieldType, field.IsPublic, needed, field.GetValue, field.SetValue));
            }
        }
        return found;

        void Add(ComponentMember member)
        {
            if (member.Reference is not null || LayoutValues.CanRead(member.Type)) found.Add(member);
        }
    }

    /// <summary>Their fields are filled by the services, not by the layout.</summary>
    private static HashSet<Type> InjectedByMethods(Type type)
    {
        var found = new HashSet<Type>();
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
            foreach (var method in level.GetMethods(Own).Where(static m => m.IsDefined(typeof(InjectAttribute))))
                found.UnionWith(method.GetParameters().Select(static p => p.ParameterType));
        return found;
    }
}
