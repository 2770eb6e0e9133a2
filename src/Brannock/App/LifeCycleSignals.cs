namespace Brannock.App;

/// <summary>The strips at the edges of the screen take these colours, such as "#000000"; none restores their own.</summary>
public sealed record OnScenaryChangeSignal(string? TopHexCode, string? BottomHexCode);

public sealed record OnApplicationPauseSignal(bool PauseStatus);
