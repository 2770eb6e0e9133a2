namespace Tivra;

/// <summary>The program's own log. It also works before and after the framework's logger is installed.</summary>
public static class EngineLog
{
    public static Action<string> message { get; set; } = Console.WriteLine;
    public static Action<string> error { get; set; } = Console.Error.WriteLine;
}
