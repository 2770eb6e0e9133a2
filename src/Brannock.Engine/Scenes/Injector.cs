/*
 * Fills the marked members of an object by reflection from an Autofac context. For each type a
 * list of steps is built once and cached, and Inject runs these steps on the target in order. Each
 * step gets its value through Resolve, which tries the given arguments first and the services
 * after them. Values does the same for the parameters of a method or constructor.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Autofac;

namespace Brannock.Engine;

/// <summary>Marks a field, property or method that is filled from the scope's services.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method | AttributeTargets.Parameter)]
public sealed class InjectAttribute : Attribute
{
    /// <summary>For services bound under an identifier.</summary>
    public object? Id { get; init; }
    /// <summary>Stays null where nothing is bound.</summary>
    public bool Optional { get; init; }
}

public static class Injector
{
    private static readonly ConcurrentDictionary<Type, Action<object, IComponentContext, Given>[]> s_plans = new();

    /// <summary>Arguments that win over the services; each is used once.</summary>
    internal sealed class Given(Argument[] arguments)
    {
        private readonly bool[] _used = new bool[arguments.Length];

        public bool Take(Type type, out object? value)
        {
            for (var i = 0; i < arguments.Length; i++)
            {
                // Arguments that fit go out in the order given: of two strings, the first string
                // asked for takes the first, the next takes the second, and a third request falls
                // through to the services.
                if (_used[i] || !type.IsAssignableFrom(arguments[i].Type)) continue;
                _used[i] = true;
                value = arguments[i].Value;
                return true;
            }
            value = null;
            return false;
        }
    }

    /// <summary>
    /// Holds no arguments, so Take never marks anything in it and one instance can be shared
    /// between calls.
    /// </summary>
    private static readonly Given s_none = new([]);

    public static void Inject(object target, IComponentContext services) => Inject(target, services, s_none);

    internal static void Inject(object target, IComponentContext services, Given given)
    {
        foreach (var step in PlanOf(target.GetType())) step(target, services, given);
    }

    internal static bool Wants(Type type) => PlanOf(type).Length > 0;

    /// <summary>
    /// Without an attribute, a parameter with a default value counts as optional; with one, the
    /// attribute's Optional alone decides.
    /// </summary>
    internal static object?[] Values(MethodBase method, IComponentContext services, Given given) =>
        [.. method.GetParameters().Select(p => Resolve(services, p.ParameterType, given, method,
            p.GetCustomAttribute<InjectAttribute>() ?? new() { Optional = p.HasDefaultValue }))];

    private static Action<object, IComponentContext, Given>[] PlanOf(Type type) => s_plans.GetOrAdd(type, Plan);

    private static Action<object, IComponentContext, Given>[] Plan(Type type)
    {
        // DeclaredOnly keeps inherited members from turning up twice, as each base class is
        // searched at its own level, where its private members are found too.
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var steps = new List<Action<object, IComponentContext, Given>>();
        // Goes up from the type and puts each level in front, so base classes are filled before
        // derived ones. Within a level fields and properties come before methods, since false
        // sorts before true, and an injected method can already use them.
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
            steps.InsertRange(0, level.GetMembers(own)
                .Where(static m => m.IsDefined(typeof(InjectAttribute)))
                .OrderBy(static m => m is MethodInfo)
                .Select(Step));
        return [.. steps];
    }

    private static Action<object, IComponentContext, Given> Step(MemberInfo member)
    {
        var inject = member.GetCustomAttribute<InjectAttribute>()!;
        // Values are resolved anew on each run, so the cached step holds no services. An exception
        // from an injected method comes through unwrapped.
        return member switch
        {
            FieldInfo field => (t, s, g) => field.SetValue(t, Resolve(s, field.FieldType, g, field, inject)),
            PropertyInfo property => (t, s, g) => property.SetValue(t, Resolve(s, property.PropertyType, g, property, inject)),
            MethodInfo method => (t, s, g) => method.Invoke(t, BindingFlags.DoNotWrapExceptions, null, Values(method, s, g), null),
            _ => throw new NotSupportedException(member.Name),
        };
    }

    private static object? Resolve(IComponentContext services, Type type, Given given, MemberInfo member, InjectAttribute inject)
    {
        // A given argument wins even where the member asks for an Id.
        if (given.Take(type, out var found)) return found;
        if (inject.Id is { } id ? services.TryResolveKeyed(id, type, out found) : services.TryResolve(type, out found)) return found;
        return inject.Optional
            ? null
            : throw new InvalidOperationException($"{member.DeclaringType!.Name}.{member.Name}: no {type.Name} is bound");
    }
}
