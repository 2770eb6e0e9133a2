namespace Brannock.LiveEvents;

public enum EventState
{
    /// <summary>Only the balloon that leads back to the main game has it.</summary>
    None = 0,
    IsHappening = 1,
    IsOver = 2,
    IsWaiting = 3,
}
