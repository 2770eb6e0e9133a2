namespace Tivra;

/// <summary>Base of the definitions. Their fields are stored under the fields' own names.</summary>
public abstract class StaticData(string id) : IStaticData
{
    protected string _id = id;

    public virtual string id => _id;
    public virtual bool isContentSpecific => false;

    protected static string NewId() => Guid.NewGuid().ToString();
}
