/*
 * Changes the player's state at the borders of a stage: one event starts a stage, the other moves
 * the content on to its next one. Both are pooled, so Initialize must supply the target before
 * Apply, and the return to the pool drops it again. Apply writes to the saved data of that target.
 */
namespace Tivra;

public class NewStagePlayerEvent(ICurrencyManager currencyManager) : PlayerStateEvent(typeof(NewStagePlayerEvent))
{
    protected ICurrencyManager _currencyManager = currencyManager;
    protected IStage _stage = null!;

    public virtual IStage stage => _stage;

    public virtual void Initialize(IStage stage) => _stage = stage;

    public override void Apply()
    {
        // The currency comes first: if setting it throws, the stage isn't yet marked as begun.
        GetStartingCurrency();
        stage.stageSavedData.BeginStage();
    }

    protected virtual void GetStartingCurrency()
    {
        // Without a currency id, null or empty, no amount is set.
        if (stage.stageData.startCurrencyId is { Length: > 0 } currencyId)
        {
            _currencyManager.SetCurrencyAmount(currencyId, stage.stageData.startCurrencyAmount);
        }
    }

    public override void OnReturnToPool() => _stage = null!;
}

public class AdvanceStagePlayerEvent() : PlayerStateEvent(typeof(AdvanceStagePlayerEvent))
{
    protected IContent _content = null!;

    public virtual IContent content => _content;

    public virtual void Initialize(IContent content) => _content = content;
    public override void Apply() => content.contentSavedData.currentStageId = content.nextStageId;
    public override void OnReturnToPool() => _content = null!;
}
