using Brannock.App;
using Tivra;

namespace Brannock.World;

/// <summary>How the player wants to play. It belongs to the device, not to the saved game.</summary>
public interface IPlayerSettingsManager
{
    /// <summary>Units are added up to the next target, not one by one.</summary>
    bool UseMaxUpgrade { get; }
    void SetUseMaxUpgrade(bool newValue);
}

public sealed class PlayerPlayerSettingsManager(IEventManager eventManager, ISettingsReader settingsReader, IPreferences preferences)
    : IPlayerSettingsManager
{
    private const string MAX_BUTTON_DEFAULT_STATE = "max_button_default_state";
    private const string USE_MAX_UPGRADE = $"{nameof(PlayerPlayerSettingsManager)}/{nameof(UseMaxUpgrade)}";

    public bool UseMaxUpgrade => preferences.GetBool(USE_MAX_UPGRADE, IsMaxDefault);

    private bool IsMaxDefault => settingsReader.Get(MAX_BUTTON_DEFAULT_STATE, false);

    public void SetUseMaxUpgrade(bool newValue)
    {
        var oldValue = UseMaxUpgrade;
        preferences.SetBool(USE_MAX_UPGRADE, newValue);
        if (newValue == oldValue) return;
        var changed = eventManager.Get<SettingsUseMaxUpgradeChangedEvent>();
        changed.Set(oldValue, newValue);
        eventManager.Dispatch(changed);
    }
}
