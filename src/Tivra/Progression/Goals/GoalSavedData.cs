/*
 * Keeps the progress and the target of one goal. Each change is written to the field and followed
 * by Save, which stamps the time and marks the record dirty for the next flush. Claiming and
 * ascending both set the two values back to zero.
 */
using System.Globalization;

namespace Tivra;

public class GoalSavedData : BaseSavedData, IGoalSavedData
{
    protected double _progression;
    [FormerKey("_dynamicTargetProgression")]
    protected double _targetProgression;

    public GoalSavedData() { }

    public GoalSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public virtual double progression => _progression;
    public virtual double targetProgression => _targetProgression;
    public virtual bool canClaim => _progression >= _targetProgression;

    /// <summary>
    /// A target of 0 counts as full, which avoids a division by zero. Progress of 5 out of 20 gives
    /// 0.25, and 30 out of 20 is cut to 1.
    /// </summary>
    public virtual float normalizedProgress =>
        _targetProgression == 0 ? 1f : Math.Clamp((float)(_progression / _targetProgression), 0f, 1f);

    public virtual void Progress(double value) => SetProgression(_progression + value);

    public virtual void SetProgression(double value)
    {
        if (!(value > 0))
        {
            TivraLog.LogWarning(string.Create(CultureInfo.InvariantCulture,
                $"Attempting to set goal progression with value less than 0, was {value}."));
        }
        // The warning doesn't stop the write, and the value isn't capped at the target.
        _progression = value;
        Save();
    }

    public virtual void SetTargetProgression(double targetProgression)
    {
        if (!(targetProgression > 0))
        {
            TivraLog.LogWarning(string.Create(CultureInfo.InvariantCulture,
                $"Attempting to set goal target progression with value less than 0, was {targetProgression}."));
        }
        _targetProgression = targetProgression;
        Save();
    }

    public virtual void Claim() => Reset();

    public virtual void Ascend() => Reset();

    /// <summary>
    /// A new field must be copied here too, or its stored value is lost on loading. Load takes over
    /// the two times itself.
    /// </summary>
    protected override bool Deserialize(out ISavedData loaded) => Read<GoalSavedData>(out loaded, stored =>
    {
        _progression = stored._progression;
        _targetProgression = stored._targetProgression;
    });

    public override void Reset()
    {
        _progression = 0;
        _targetProgression = 0;
        Save();
    }
}
