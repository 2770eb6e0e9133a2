namespace Quillmark.Core;

/// <summary>What every request needs: routines to wait in, the way out, and the device's clock for its deadlines.</summary>
public sealed record NetworkServices(TaskManager Tasks, HttpClient Http, TimeProvider Clock);
