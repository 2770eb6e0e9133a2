/*
 * Remembers whether a content has started and which stage it is at. The setters and Reset save,
 * but loading goes through TakeOver, which sets the fields directly: going through the properties
 * would call Save while reading.
 */
namespace Tivra;

/// <summary>Its time of change is also the time the content was last played.</summary>
public class ContentSavedData : BaseSavedData, IContentSavedData
{
    protected bool _hasStarted;
    protected string? _currentStageId;

    public ContentSavedData() { }

    public ContentSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public virtual bool hasStarted
    {
        get => _hasStarted;
        set
        {
            _hasStarted = value;
            Save();
        }
    }

    public virtual string? currentStageId
    {
        get => _currentStageId;
        set
        {
            _currentStageId = value;
            Save();
        }
    }

    protected override bool Deserialize(out ISavedData loaded) => Read<ContentSavedData>(out loaded, TakeOver);

    protected void TakeOver(ContentSavedData stored)
    {
        _hasStarted = stored._hasStarted;
        _currentStageId = stored._currentStageId;
    }

    /// <summary>
    /// Afterwards Content.Initialize treats the content as new, grants the starting currencies
    /// again and begins from the first stage.
    /// </summary>
    public override void Reset()
    {
        _currentStageId = null;
        _hasStarted = false;
        Save();
    }
}
