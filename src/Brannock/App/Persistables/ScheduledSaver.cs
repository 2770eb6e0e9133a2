/*
 * Keeps whole objects as JSON texts in the preferences. A BasePersistable supplies its key and its
 * text, and ScheduledSaver collects the dirty ones when ProgramState reports a pause or the end of
 * the program. PersistenceModuleInstaller registers the converter that the persistables use.
 */
using Autofac;

namespace Brannock.App;

/// <summary>An object that is kept whole among the device's preferences.</summary>
public interface ILocalDataPersistable
{
    string Key { get; }
    string AsJson { get; }
    bool IsDirty { get; set; }
    void Populate(string json);
}

public abstract class BasePersistable<T> : ILocalDataPersistable where T : BasePersistable<T>
{
    [Inject] private IJsonTextConverter m_jsonNetPersistableConverter = null!;

    /// <summary>
    /// The full class name is the key in the preferences, so renaming or moving the class leaves
    /// its stored text behind.
    /// </summary>
    public string Key => typeof(T).FullName!;
    public string AsJson => m_jsonNetPersistableConverter.Serialize(this);
    public bool IsDirty { get; set; }

    public void Populate(string json) => m_jsonNetPersistableConverter.Populate(this, json);
}

/// <summary>Writes the changed persistables into the preferences at a pause and when the program quits.</summary>
public sealed class ScheduledSaver : Component
{
    [Inject] private IEnumerable<ILocalDataPersistable> m_persistables = null!;
    [Inject] private IPreferences m_preferences = null!;
    [Inject] private ProgramState m_program = null!;

    /// <summary>
    /// A plain flag, not a counter: one UnlockSave ends any number of LockSave calls. A save
    /// skipped meanwhile is not made up for on unlocking.
    /// </summary>
    private bool m_lock;

    public void LockSave() => m_lock = true;

    public void UnlockSave() => m_lock = false;

    protected override void Awake()
    {
        m_program.PauseChanged += OnApplicationPause;
        m_program.Quitting += ExecuteSaveLogic;
    }

    protected override void OnDestroy()
    {
        // Without this, ProgramState would keep calling a destroyed component.
        m_program.PauseChanged -= OnApplicationPause;
        m_program.Quitting -= ExecuteSaveLogic;
    }

    /// <summary>
    /// The argument isn't looked at, so going into a pause and coming back both save.
    /// </summary>
    private void OnApplicationPause(bool isPaused) => ExecuteSaveLogic();

    private void ExecuteSaveLogic()
    {
        if (m_lock) return;
        foreach (var persistable in m_persistables)
            if (persistable.IsDirty) m_preferences.SetString(persistable.Key, persistable.AsJson);
        // Runs even when no persistable was dirty.
        m_preferences.Save();
    }
}

public sealed class PersistenceModuleInstaller : Module
{
    /// <summary>
    /// With a single instance, the contracts that the resolver builds are reused for all
    /// conversions.
    /// </summary>
    protected override void Load(ContainerBuilder builder) =>
        builder.RegisterType<JsonTextConverter>().AsImplementedInterfaces().SingleInstance();
}
