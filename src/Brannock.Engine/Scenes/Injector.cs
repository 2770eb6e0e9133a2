using System.Collections.Concurrent;
using System.Reflection;
using Autofac;

namespace Brannock.Engine;

/// <summary>Marks a field, property or method of a component that is filled from the scene's services.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
public sealed class InjectAttribute : Attribute
{
    /// <summary>For services bound under an identifier.</summary>
    public object? Id { get; init; }
    /// <summary>Stays null where nothing is bound.</summary>
    public bool Optional { get; init; }
}

public static class Injector
{
    private static readonly ConcurrentDictionary<Type, Action<object, IComponentContext>[]> s_plans = new();

    public static void Inject(object target, IComponentContext services)
    {
        foreach (var step in s_plans.GetOrAdd(target.GetType(), Plan)) step(target, services);
    }

    private static Action<object, IComponentContext>[] Plan(Type type)
    {
        var steps = new List<Action<object, IComponentContext>>();
        for (var level = type; level is not null && level != typeof(object); level = level.BaseType)
        {
            const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
            foreach (var member in level.GetMembers(own))
            {
                if (member.GetCustomAttribute<InjectAttribute>() is not { } inject) continue;
                steps.Insert(0, member switch
                {
                    FieldInfo field => (t, s) => field.SetValue(t, Resolve(s, field.FieldType, inject, field)),
                    PropertyInfo property => (t, s) => property.SetValue(t, Resolve(s, property.PropertyType, inject, property)),
                    MethodInfo method => (t, s) =>
                        method.Invoke(t, [.. method.GetParameters().Select(p => Resolve(s, p.ParameterType, inject, method))]),
                    _ => throw new NotSupportedException(member.Name),
                });
            }
        }
        return [.. steps];
    }

    private static object? Resolve(IComponentContext services, Type type, InjectAttribute inject, MemberInfo member)
    {
        object? found;
        if (inject.Id is { } id ? services.TryResolveKeyed(id, type, out found) : services.TryResolve(type, out found)) return found;
        return inject.Optional
            ? null
            : throw new InvalidOperationException($"{member.DeclaringType!.Name}.{member.Name}: no {type.Name} is bound");
    }
}
