using Brannock.App;
using Brannock.Engine;
using Brannock.LiveEvents;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.Journey;

/// <summary>Notes the regattas whose prizes have arrived. The game may bring them up by itself, in the middle of anything.</summary>
internal sealed class PrizeWatch(GameHouse house)
{
    private SignalBus? _town;
    private double _pearlsBefore;

    public List<(int Edition, int Prizes, double Pearls)> Paid { get; } = [];

    private double Pearls => house.Get<ICurrencyManager>().GetCurrencyAmount(TivraExtensions.HARD_CURRENCY_ID);

    /// <summary>Before a tap on the screen of a regatta.</summary>
    public void Look()
    {
        _pearlsBefore = Pearls;
        if (_town == house.Get<SignalBus>()) return;
        _town = house.Get<SignalBus>();
        _town.Subscribe<OnClaimRewardsEventSignal>(claim => Paid.Add((claim.Event.Id, claim.MilestoneComplete, Pearls - _pearlsBefore)));
    }
}
