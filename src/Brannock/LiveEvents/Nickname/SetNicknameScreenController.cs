using Brannock.Ui;

namespace Brannock.LiveEvents;

/// <summary>Why the nickname screen is open.</summary>
public enum SetNicknameScreenType
{
    /// <summary>The player wants to enter an event and has no name.</summary>
    NewNickname = 0,
    ChangeNickname = 1,
    /// <summary>The player wants to enter an event, and the name is banned.</summary>
    InvalidatedNickname = 2,
}

public sealed record SetNicknameScreenController(SetNicknameScreenType ScreenType) : IScreenController;
