// the framework's log is one for the whole process
[assembly: CollectionBehavior(DisableTestParallelization = true)]
