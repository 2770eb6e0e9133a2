namespace Tivra.Tools.PlotPoint;

/// <summary>Asks the controller above it for a context.</summary>
public class ContextProvider : Component
{
    protected ContextType m_type;

    public event Action<ContextType>? onSelected;

    protected ContextController contextController => Node.GetInParents<ContextController>()!;

    public virtual void ProvideContext() => Provide(m_type);

    protected virtual void RegisterSelf() => contextController.RegisterProvider(this);

    /// <summary>A provider that was made after the controller woke registers itself first.</summary>
    protected void Provide(ContextType context)
    {
        if (onSelected is null) RegisterSelf();
        onSelected?.Invoke(context);
    }
}

/// <summary>Asks when the button on its node is clicked.</summary>
public class ButtonContextProvider : ContextProvider
{
    protected override void Awake() => Node.Need<Button>().AddListener(HandleClick);

    protected virtual void HandleClick() => ProvideContext();
}

/// <summary>Asks for its context, or for another one when that is current already.</summary>
public class ContextToggle : ButtonContextProvider
{
    protected ContextType m_inactiveType;

    protected override void HandleClick() => Provide(contextController.currentContext == m_type ? m_inactiveType : m_type);
}
