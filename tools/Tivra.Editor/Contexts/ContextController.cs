/*
 * Passes context choices from providers to receivers. Awake subscribes both sides before Start
 * selects the default, so that the first selection already reaches the receivers. Later choices,
 * by a provider, by code or by the back key, end in HandleContextSelected, which tells the
 * listeners.
 */
namespace Tivra.Tools.PlotPoint;

public delegate void ContextSelectedHandler(ContextType selection);

/// <summary>Holds the current context. The providers below it ask for one, and the receivers below it switch themselves by it.</summary>
public class ContextController : Component, IBackReceiver
{
    private ContextType _defaultContext = ContextType.NoSequence;

    public event ContextSelectedHandler? onContextSelected;

    public ContextType currentContext { get; private set; }

    /// <summary>Setting it selects it at once.</summary>
    [Runtime]
    public ContextType defaultContext
    {
        get => _defaultContext;
        set => SelectContext(_defaultContext = value);
    }

    protected override void Awake()
    {
        RegisterContextProviders();
        RegisterContextReceivers();
        Loop.Use<Focus>().AddBackReceiver(this);
    }

    protected override void Start() => SelectContext(_defaultContext);
    protected override void OnDestroy() => Loop.Use<Focus>().RemoveBackReceiver(this);

    public virtual void SelectContext(ContextType selection) => HandleContextSelected(selection);

    public virtual void RegisterProvider(ContextProvider provider) => provider.onSelected += HandleContextSelected;

    /// <summary>Escape closes a menu or a dialog.</summary>
    public bool TakeBack()
    {
        // Compares by number: contexts up to Play do not take the key, and those above it fall
        // back to the default.
        if (currentContext <= ContextType.Play) return false;
        SelectContext(0);
        return true;
    }

    protected virtual void RegisterContextProviders() =>
        Node.GetAllInChildren<ContextProvider>(withInactive: true).ForEach(RegisterProvider);

    protected virtual void RegisterContextReceivers()
    {
        // Receivers can switch their own nodes off, so inactive ones must be found too, or they
        // would stay hidden.
        foreach (var receiver in Node.GetAllInChildren<ContextReceiver>(withInactive: true))
            onContextSelected += receiver.HandleContextSelected;
    }

    protected virtual void HandleContextSelected(ContextType selection)
    {
        // 0 stands for the default: once that is Edit, selecting 0 gives Edit. Stored before the
        // event, so listeners read the new value.
        currentContext = selection == 0 ? _defaultContext : selection;
        onContextSelected?.Invoke(currentContext);
    }
}
