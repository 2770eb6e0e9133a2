/*
 * Describes one kind of offer, from which TradeDraw makes a CorvaneTrade.
 */
using Tivra;

namespace Brannock.Progression;

public class CorvaneTradeData : TradeData, IRandomWeighted
{
    /// <summary>
    /// Relative to the other templates' weights: with weights 2 and 3, a pick of 3 leaves 1 after
    /// the first template and so falls on the second.
    /// </summary>
    protected int _randomWeighting;
    protected int _delayToNextTrade;
    [Needed] protected TagConsumerData _inputTagConsumerData = new(false, []);
    [Needed] protected TagConsumerData _outputTagConsumerData = new(false, []);

    public int randomWeight => _randomWeighting;
    /// <summary>In seconds.</summary>
    public int delayToNextTrade => _delayToNextTrade;
    public virtual TagConsumerData inputTagConsumerData => _inputTagConsumerData;
    public virtual TagConsumerData outputTagConsumerData => _outputTagConsumerData;
}
