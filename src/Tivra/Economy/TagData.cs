/*
 * A tag is just an id, newly made when none is given, and consumer data lists target tags beside a
 * target-all flag.
 */
namespace Tivra;

public class TagData(string? id = null) : StaticData(id ?? NewId()), ITagData;

public class TagConsumerData(bool targetsAll, string[] targetTagIds) : ITagConsumerData
{
    [Names<ITagData>] protected string[] _targetTagIds = targetTagIds;
    protected bool _targetAll = targetsAll;

    public virtual string[] targetTagIds => _targetTagIds;
    public virtual bool targetAll => _targetAll;
}
