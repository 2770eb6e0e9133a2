/*
 * Player events that choose, leave or first start a content, each doing its work in Apply. Setting
 * and clearing write the contentId of the user's record, which also decides the ids of content
 * specific records. Those with an Initialize need it called before they are dispatched.
 */
namespace Tivra;

public class SetContentPlayerEvent(IUserSavedData userSavedData) : PlayerStateEvent(typeof(SetContentPlayerEvent))
{
    protected IUserSavedData _userSavedData = userSavedData;
    protected string _contentId = "";

    public virtual IUserSavedData userSavedData => _userSavedData;
    public virtual string contentId => _contentId;

    public virtual void Initialize(string contentId) => _contentId = contentId;
    public override void Apply() => userSavedData.contentId = contentId;
    public override void OnReturnToPool() => _contentId = "";
}

public class ClearContentPlayerEvent(IUserSavedData userSavedData) : PlayerStateEvent(typeof(ClearContentPlayerEvent))
{
    protected IUserSavedData _userSavedData = userSavedData;
    protected string _unloadedContentId = "";

    public virtual IUserSavedData userSavedData => _userSavedData;
    public virtual string unloadedContentId => _unloadedContentId;

    public override void Apply()
    {
        // Read before it is emptied, so that listeners can still learn which content was left.
        _unloadedContentId = userSavedData.contentId;
        userSavedData.contentId = "";
    }
}

/// <summary>The very first start of a content: the player gets what it starts with.</summary>
public class NewContentPlayerEvent(ICurrencyManager currencyManager) : PlayerStateEvent(typeof(NewContentPlayerEvent))
{
    protected ICurrencyManager _currencyManager = currencyManager;
    protected IContent _content = null!;

    public virtual IContent content => _content;

    public virtual void Initialize(IContent content) => _content = content;

    public override void Apply()
    {
        GrantStartingCurrencies();
        // Content.Initialize checks this flag, so setting it is what keeps the starting currencies
        // from being granted again at the next start.
        content.contentSavedData.hasStarted = true;
        // With no stage running and none saved, this stores the first stage of the definition.
        content.contentSavedData.currentStageId = content.currentStageId;
    }

    protected virtual void GrantStartingCurrencies()
    {
        foreach (var start in content.contentData.startingCurrencyAmounts)
        {
            _currencyManager.AddCurrencyAmount(start.currencyId, start.currencyAmount);
        }
    }

    public override void OnReturnToPool() => _content = null!;
}
