namespace Tivra.Tools.PlotPoint;

/// <summary>Shown in the contexts of its mask, hidden in all others.</summary>
public class ContextReceiver : Component
{
    protected ContextType m_availableContext;

    public virtual void HandleContextSelected(ContextType selection) => Toggle((selection & m_availableContext) != 0);

    protected virtual void Toggle(bool active) => Node.SetActive(active);
}

/// <summary>Stays visible outside its contexts, but pale and without input.</summary>
public class CanvasGroupContextReceiver : ContextReceiver
{
    protected override void Toggle(bool active)
    {
        var group = Node.GetOrAdd<CanvasGroup>();
        (group.Alpha, group.Interactable) = (active ? 1 : 0.5f, active);
    }
}

/// <summary>The receiver of something that lies over the whole editor.</summary>
public class DialogContextReceiver : ContextReceiver;
