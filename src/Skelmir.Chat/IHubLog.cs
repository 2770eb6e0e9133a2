namespace Skelmir.Chat;

/// <summary>The log of the program around the hub. Only the main thread writes to it.</summary>
public interface IHubLog
{
    void Info(string message);
    void Warning(string message);
    void Error(string message);
}
