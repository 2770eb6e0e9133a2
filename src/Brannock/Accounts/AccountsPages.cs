using Brannock.App;

namespace Brannock.Accounts;

/// <summary>This feature's pages of the gallery.</summary>
public static class AccountsPages
{
    public static IReadOnlyList<GamePage> All { get; } = [];
}
