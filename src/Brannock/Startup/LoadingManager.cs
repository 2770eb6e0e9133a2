using System.Reflection;
using Brannock.Analytics;
using Brannock.App;

namespace Brannock.Startup;

public interface ILoadingManager
{
    bool IsLoading { get; }
    bool IsLoaded { get; }
    ILoadingOperationGroup Load(string group);
}

/// <summary>
/// Starts the groups of the authored settings. A retry leaves out what has succeeded before. Where that does not help, an
/// earlier step may have succeeded with a wrong answer, and from then on each retry asks for everything anew.
/// </summary>
public class LoadingManager(
    Func<Type, ILoadingOperation> factory,
    IBenchmarkManager benchmarkManager,
    IAnalyticsManager analyticsManager,
    IPreferences preferences,
    LoadingSettings settings) : ILoadingManager
{
    private readonly HashSet<Type> m_loadedTypes = [];
    private LoadingOperationGroup? m_loadingOperationGroup;
    private LoadingArguments? m_loadingArguments;
    private Type? m_failedType;

    public bool IsLoading { get; private set; }
    public bool IsLoaded { get; private set; }

    public ILoadingOperationGroup Load(string group)
    {
        if (IsLoading || IsLoaded) throw new InvalidOperationException("A group is loading or has been loaded");
        var names = settings.GetLoadOrder(group) ?? throw new InvalidOperationException($"The loading settings have no group \"{group}\"");
        var operations = names.Select(FindOperation).Where(t => !m_loadedTypes.Contains(t)).Select(factory).ToArray();
        m_loadingArguments ??= settings.MountArgs();
        m_loadingOperationGroup =
            new LoadingOperationGroup(m_loadingArguments, operations, benchmarkManager, analyticsManager, preferences);
        IsLoading = true;
        LoadOperationGroupWorker.BeginOperation(m_loadingOperationGroup, Finish);
        return m_loadingOperationGroup;
    }

    /// <summary>The class of a step by the name that the settings give.</summary>
    public static Type FindOperation(string name) => s_operations.TryGetValue(name, out var type)
        ? type
        : throw new ArgumentException($"No loading operation is named \"{name}\"", nameof(name));

    private static readonly Dictionary<string, Type> s_operations = Assembly.GetExecutingAssembly().GetTypes()
        .Where(t => !t.IsAbstract && typeof(ILoadingOperation).IsAssignableFrom(t))
        .ToDictionary(t => t.Name);

    private void Finish()
    {
        foreach (var operation in m_loadingOperationGroup!.LoadingOperations)
            if (operation is { IsDone: true, IsSuccess: true }) m_loadedTypes.Add(operation.GetType());
        IsLoading = false;
        IsLoaded = m_loadingOperationGroup.IsSuccess;
        var failedType = m_loadingOperationGroup.CurrentLoadingOperation?.GetType();
        if (failedType == m_failedType)
        {
            m_loadedTypes.Clear();
            m_loadingArguments = null;
        }
        m_failedType = failedType;
    }
}

/// <summary>Carries a running group over the scene change that its last step causes.</summary>
public sealed class LoadOperationGroupWorker : Component
{
    private LoadingOperationGroup? m_group;
    private Action? m_finished;

    public static void BeginOperation(LoadingOperationGroup group, Action finished)
    {
        var worker = new Node(nameof(LoadOperationGroupWorker)).Add<LoadOperationGroupWorker>();
        (worker.m_group, worker.m_finished) = (group, finished);
        Loop.Current.Scenes.Keep(worker.Node);
        worker.Run(group.Begin());
    }

    protected override void Update()
    {
        if (m_group is not { IsDone: true }) return;
        m_group = null;
        m_finished?.Invoke();
        Node.Destroy();
    }
}
