/*
 * Keeps a lookup of trades by instance id, filled from EntityAddedEvent and emptied when content
 * is cleared. Load has to run before trades are added, since it does not search for earlier ones.
 * Queries by tag scan the lookup and leave the comparison to the tag service, while queries by id
 * read the lookup directly.
 */
namespace Tivra;

/// <summary>Finds the trades that exist. It makes none itself: whoever offers a trade has it loaded.</summary>
public class TradeService(IEventManager eventManager, ITagService tagService) : ITradeService
{
    protected readonly Dictionary<string, ITrade> _tradeLookup = [];
    protected readonly IEventManager _eventManager = eventManager;
    protected readonly ITagService _tagService = tagService;

    public virtual void Load(Action<IService>? callback = null)
    {
        _eventManager.Subscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Subscribe<EntityAddedEvent>(OnEntityAdded);
        callback?.Invoke(this);
    }

    /// <summary>
    /// Removes the same handlers that Load added, so the two calls belong in pairs.
    /// </summary>
    public virtual void Cleanup()
    {
        _tradeLookup.Clear();
        _eventManager.Unsubscribe<ClearContentPlayerEvent>(OnClearContent);
        _eventManager.Unsubscribe<EntityAddedEvent>(OnEntityAdded);
    }

    public virtual ITrade[] GetTradesWithInputTag(string targetTagId) => GetTradesWithInputTags([targetTagId]);

    /// <summary>
    /// A trade may have more tags than asked for, but must have all of those. Input tags metal and
    /// rare are found by metal, but not by metal and gem.
    /// </summary>
    public virtual ITrade[] GetTradesWithInputTags(string[] targetTagIds) =>
        [.. _tradeLookup.Values.Where(trade => TakesAll(trade, targetTagIds))];

    public virtual ITrade[] GetTradesWithOutputTag(string targetTagId) => GetTradesWithOutputTags([targetTagId]);

    public virtual ITrade[] GetTradesWithOutputTags(string[] targetTagIds) =>
        [.. _tradeLookup.Values.Where(trade => GivesAll(trade, targetTagIds))];

    /// <summary>
    /// Both sides have to match. With TagService an empty array on either side finds nothing; it
    /// does not mean that the side is ignored.
    /// </summary>
    public virtual ITrade[] GetTradesWithTags(string[] inputTargetTagIds, string[] outputTargetTagIds) =>
        [.. _tradeLookup.Values.Where(trade => TakesAll(trade, inputTargetTagIds) && GivesAll(trade, outputTargetTagIds))];

    /// <summary>
    /// An unknown id is logged and answered with null.
    /// </summary>
    public virtual ITrade? GetTrade(string instanceId)
    {
        if (_tradeLookup.TryGetValue(instanceId, out var trade))
        {
            return trade;
        }
        TivraLog.LogException(new TradeNotFoundException($"trade id: {instanceId} not found"));
        return null;
    }

    /// <summary>
    /// Null ids are dropped first because a dictionary lookup throws on a null key. Unknown ids are
    /// logged by GetTrade and then removed by OfType, so the result can be shorter than the
    /// request; order and repeats are kept.
    /// </summary>
    public virtual ITrade[] GetTrades(string[] instanceIds) =>
        [.. instanceIds.Where(id => id is not null).Select(GetTrade).OfType<ITrade>()];

    protected virtual void OnClearContent(ClearContentPlayerEvent playerEvent) => _tradeLookup.Clear();

    protected virtual void OnEntityAdded(EntityAddedEvent entityEvent)
    {
        if (entityEvent.entity is ITrade trade)
        {
            RegisterTrade(trade);
        }
    }

    /// <summary>
    /// Assigning by index lets a trade with the same id replace the earlier one, where Add would
    /// throw.
    /// </summary>
    protected virtual void RegisterTrade(ITrade trade) => _tradeLookup[trade.instanceId] = trade;

    private bool TakesAll(ITrade trade, string[] tagIds) => _tagService.ContainsAllTags(trade.inputCurrencyTagDatas, tagIds);

    private bool GivesAll(ITrade trade, string[] tagIds) => _tagService.ContainsAllTags(trade.outputCurrencyTagDatas, tagIds);
}
