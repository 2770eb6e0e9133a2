using Tivra.PlotPoint;

namespace Brannock.Story;

public delegate void OnActivationConditionMetParam<in T>(T parameter);

/// <summary>An activation condition that hands a value to its listeners when it is met.</summary>
public abstract class CorvanePlotPointActivationCondition<T> : BasePlotPointActivationCondition
{
    public event OnActivationConditionMetParam<T>? onConditionMetParam;

    public override void Cleanup()
    {
        base.Cleanup();
        onConditionMetParam = null;
    }

    protected virtual void FireConditionMet(T parameter) => onConditionMetParam?.Invoke(parameter);
}
