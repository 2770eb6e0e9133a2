namespace Brannock.Ui;

/// <summary>A list in a list. Drags across its own direction move the outer one.</summary>
public sealed class NestedScrollRect : ScrollView
{
    public void SetParentScrollRect(ScrollView? parentScrollRect)
    {
        if (parentScrollRect is null)
            Log.Error($"[NestedScrollRect].[Start] {Node.Name} is missing Parent ScrollRect on [NestedScrollRect].");
        Outer = parentScrollRect;
    }
}
