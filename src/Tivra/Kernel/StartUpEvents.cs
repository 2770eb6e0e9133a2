namespace Tivra;

public class NewUserPlayerEvent(IUserSavedData userSavedData) : PlayerStateEvent(typeof(NewUserPlayerEvent))
{
    protected IUserSavedData _userSavedData = userSavedData;

    public virtual IUserSavedData userSavedData => _userSavedData;

    public override void Apply() => userSavedData.isNew = false;
}

/// <summary>A content runs: from here on time may pass.</summary>
public class TivraInitializedEvent() : PooledEvent(typeof(TivraInitializedEvent));
