using Brannock.App;

namespace Brannock.Accounts;

/// <summary>A practice account: a random id and a name in a file of its own, which no reset touches.</summary>
public sealed record PracticeIdentity(string Id, string Name, bool IsSignedIn)
{
    /// <summary>A new one, not signed in, when there is no file.</summary>
    public static KeptFile<PracticeIdentity> Open(KeptFiles files, string name) =>
        new(files, name, new(Guid.NewGuid().ToString("N"), "", IsSignedIn: false), static stored => stored is { Id.Length: > 0, Name: not null });
}
