/*
 * Keeps the player-wide values, among them the contentId from which SavedDataManager builds the
 * ids of content specific records. The setters and Reset end in Save, while Deserialize copies the
 * stored values straight into the fields, so that loading does not itself trigger a save.
 */
namespace Tivra;

public class UserSavedData : BaseSavedData, IUserSavedData
{
    protected bool _isNew = true;
    protected string _contentId = "";

    public UserSavedData() { }

    public UserSavedData(string savedId, ISerializer serializer, ITimerService timerService) : base(savedId, serializer, timerService) { }

    public virtual bool isNew
    {
        get => _isNew;
        set
        {
            _isNew = value;
            Save();
        }
    }

    /// <summary>The content being played; empty when none is.</summary>
    public virtual string contentId
    {
        get => _contentId;
        set
        {
            _contentId = value;
            Save();
        }
    }

    protected override bool Deserialize(out ISavedData loaded) => Read<UserSavedData>(out loaded, stored =>
    {
        _isNew = stored._isNew;
        _contentId = stored._contentId;
    });

    public override void Reset()
    {
        _isNew = true;
        _contentId = "";
        Save();
    }
}
