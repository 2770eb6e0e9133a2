namespace Tivra;

/// <summary>A name under which older files hold the field. Reading accepts it, writing never uses it.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class FormerKeyAttribute(string key) : Attribute
{
    public string key { get; } = key;
}
