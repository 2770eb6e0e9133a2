using Tivra;
using Tivra.PlotPoint;

namespace Brannock.LiveEvents;

public class CorvaneEventSettingsData() : EventSettingsData("", "", "", [], 0)
{
    [Names<IPlotPointSequenceData>, Optional] protected string _endingScene = "";

    /// <summary>The story's scene that plays before the prizes; empty for none.</summary>
    public virtual string endingScene => _endingScene;

    public virtual void SetEventDurationInSeconds(float seconds) => _eventDurationInSeconds = seconds;
}

/// <summary>What a milestone of an event pays.</summary>
public class EventCurrencyRewardData() : CurrencyRewardData("", "", 0, 0)
{
    /// <summary>Nothing is left to chance: it is shown before it is won.</summary>
    public override double min => max;
    public virtual double amount => max;
}
