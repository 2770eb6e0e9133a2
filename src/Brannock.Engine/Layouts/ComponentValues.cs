namespace Brannock.Engine;

/// <summary>Sets public properties and m_ fields of a component by name and text, as the attributes of a layout do.</summary>
public static class ComponentValues
{
    private static readonly LayoutValues s_values = new(static path => throw new FormatException($"The sprite \"{path}\" belongs into a layout"));

    public static void Apply(this IReadOnlyDictionary<string, string> values, Component component)
    {
        var plan = ComponentPlan.Of(component.GetType());
        foreach (var (name, text) in values)
        {
            if (plan.IndexOf(name) is not (>= 0 and var index)) throw new FormatException($"{plan.Type.Name} knows no \"{name}\"");
            plan.Members[index].Set(component, s_values.Read(text, plan.Members[index].Type));
        }
    }
}
