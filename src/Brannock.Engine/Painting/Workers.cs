namespace Brannock.Engine;

/// <summary>Threads that stand ready for the work of a single frame. Those of the pool would need milliseconds to come.</summary>
internal static class Workers
{
    private const int Most = 7;

    private static readonly SemaphoreSlim s_calls = new(0);
    private static readonly int s_count = Start();
    private static volatile Job? s_job;

    /// <summary>Calls the action with each number below the count, on all cores, and returns when all are done. It must not throw.</summary>
    public static void Share(int count, Action<int> action)
    {
        var job = new Job(count, action);
        if (Math.Min(s_count, count - 1) is > 0 and var helpers)
        {
            s_job = job;
            s_calls.Release(helpers);
        }
        job.Help();
        job.Wait();
    }

    private static int Start()
    {
        var count = Math.Min(Most, Environment.ProcessorCount - 1);
        for (var i = 0; i < count; i++) new Thread(Work) { IsBackground = true, Name = nameof(Workers) }.Start();
        return count;
    }

    private static void Work()
    {
        while (true)
        {
            s_calls.Wait();
            s_job?.Help();
        }
    }

    private sealed class Job(int count, Action<int> action)
    {
        private readonly object _gate = new();
        private readonly int _count = count;
        private readonly Loop? _owner = Log.Owner.Value;
        private int _taken, _left = count;

        public void Help()
        {
            Log.Owner.Value = _owner;
            while (Interlocked.Increment(ref _taken) is var number && number <= _count)
            {
                action(number - 1);
                if (Interlocked.Decrement(ref _left) == 0) lock (_gate) Monitor.Pulse(_gate);
            }
        }

        public void Wait()
        {
            lock (_gate)
                while (Volatile.Read(ref _left) > 0) Monitor.Wait(_gate);
        }
    }
}
