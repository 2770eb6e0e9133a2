namespace Brannock.Server.Records;

/// <summary>A made-up friend.</summary>
/// <param name="Rate">What they earn in a second of an event.</param>
public sealed record FriendRecord(string Id, string Name, double Rate);
