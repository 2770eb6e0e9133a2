/*
 * Lists the boosts of the static data and activates or deactivates the chosen one through the
 * modifier manager. The dropdown is filled when a content is initialized, and its index is used
 * directly on _boostData, so both have to keep the same order. The caption follows the selection.
 */
namespace Tivra.Tools.Common.Debug;

/// <summary>Starts or extends a timed boost, and switches any other on and off.</summary>
public class CanvasDebugBoostTool : CanvasDebugTool
{
    private IBoostData[] _boostData = [];
    private DropDown m_dropdown = null!;

    protected override void Awake()
    {
        base.Awake();
        m_dropdown.Changed += index => SetSelection(_boostData.ElementAtOrDefault(index));
    }

    public override void Initialize(IDependencyContainer dependencyContainer, bool active)
    {
        // Has to come before the base call, which runs Toggle and so already reads the array's
        // length.
        _boostData = dependencyContainer.Resolve<IStaticDataManager>().GetAllData<IBoostData>();
        base.Initialize(dependencyContainer, active);
        Listen<ContentInitializedEvent>(OnContentInitialized);
    }

    public override void Toggle(bool active) => base.Toggle(active && _boostData.Length > 0);

    protected virtual void OnContentInitialized(ContentInitializedEvent gameEvent)
    {
        m_dropdown.SetOptions(_boostData.Select(data => data.id));
        m_dropdown.SetWithoutNotice(0);
        // The option above was set without notice, so the Changed handler did not run and the
        // caption is set here.
        SetSelection(_boostData.FirstOrDefault());
    }

    protected override void HandleButtonClick()
    {
        var id = _boostData[m_dropdown.Value].id;
        var boost = Resolve<IModifierManager>().GetModifier<IBoost>(id)!;
        // A timed boost goes on to Activate even while it is active; any other active boost is
        // switched off instead.
        if (boost is not TimedBoost && boost.isActive)
        {
            boost.Deactivate();
            EngineLog.message($"Debug: Deactivating Boost {id}");
            return;
        }
        boost.Activate();
        EngineLog.message(boost is TimedBoost ? $"Debug: Incrementing Timed Boost {id}" : $"Debug: Activating Boost {id}");
    }

    private void SetSelection(IBoostData? boostData) => m_toolButton.SetCaption(boostData is TimedBoostData ? "Increment" : "Toggle");
}
