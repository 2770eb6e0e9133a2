namespace Brannock.Server.Backend;

/// <summary>The backend says no; the message reaches the game as it stands.</summary>
internal sealed class Refusal(string message, int status = 200) : Exception(message)
{
    public int Status => status;

    public const int DuplicateSocialId = 1005;
    public const int OutdatedDevice = 1006;

    /// <summary>A refusal that brings the other save along, for the player to choose.</summary>
    public static Refusal With(int errorCode, State.Account other) => new(State.ServerJson.Write(new
    {
        ErrorCode = errorCode,
        other.Player,
        Attributes = other.AttributeRecords(),
    }));
}
