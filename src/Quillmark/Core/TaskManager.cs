using System.Collections;

namespace Quillmark.Core;

/// <summary>Makes the tasks of the network code, and keeps them in groups that can be stopped together.</summary>
public sealed class TaskManager(Routines routines)
{
    private const string DEFAULT_GROUP = "DEFAULT_GROUP";

    private readonly Dictionary<string, TaskGroup> _createdGroups = [], _persistentGroups = [];

    /// <summary>Makes a task of the default group and starts it.</summary>
    public RoutineTask Run(IEnumerator routine) => CreateTask(routine).Start();

    /// <param name="persistent">The task survives <see cref="Reset"/> and <see cref="StopAllTasksInGroup"/>.</param>
    public RoutineTask CreateTask(IEnumerator? routine, string groupID = DEFAULT_GROUP, bool persistent = false)
    {
        var groups = persistent ? _persistentGroups : _createdGroups;
        if (!groups.TryGetValue(groupID, out var group)) groups[groupID] = group = new(routines);
        return new(routine, group);
    }

    public void StopAllTasksInGroup(string groupID) => _createdGroups.GetValueOrDefault(groupID)?.StopAll();

    /// <summary>Stops every task that is not persistent.</summary>
    public void Reset()
    {
        foreach (var group in _createdGroups.Values) group.StopAll();
    }
}

internal sealed class TaskGroup(Routines routines)
{
    private readonly List<RoutineTask> _tasks = [];

    public Routine Run(RoutineTask task, IEnumerator steps)
    {
        _tasks.RemoveAll(static t => !t.Running);
        _tasks.Add(task);
        return routines.Run(steps);
    }

    public void StopAll()
    {
        foreach (var task in _tasks) task.Stop();
        _tasks.Clear();
    }
}
