using System.Globalization;

namespace Tivra;

/// <summary>A reward whose amount is drawn between two bounds.</summary>
public abstract class RangeRewardData : StaticData, IRangeRewardData
{
    [Above(0)] protected double _min;
    [Above(0)] protected double _max;

    protected RangeRewardData(string id, double min, double max, string kind) : base(id)
    {
        _min = min;
        _max = max;
        if (min < 0 || max < min)
        {
            TivraLog.LogException(new DataException(
                string.Create(CultureInfo.InvariantCulture, $"Invalid amount in {kind} min: {min}, max: {max}")));
        }
    }

    public virtual double min => _min;
    public virtual double max => _max;

    public abstract T? Create<T>(IDependencyContainer container) where T : class;

    /// <summary>A whole amount between the bounds; a half goes to the even neighbour.</summary>
    public double DrawAmount(Random random) => Math.Round(min + (random.NextDouble() * (max - min)), MidpointRounding.ToEven);
}
