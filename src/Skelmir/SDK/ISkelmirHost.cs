namespace Skelmir.SDK;

/// <summary>What the client asks of the program around it.</summary>
public interface ISkelmirHost
{
    string DeviceId { get; }

    /// <summary>Seconds since the program started, as of the current frame.</summary>
    float Time { get; }

    /// <summary>A number of the device's preferences; 0 when absent.</summary>
    int GetPreference(string key);

    void LogError(string message);
}
