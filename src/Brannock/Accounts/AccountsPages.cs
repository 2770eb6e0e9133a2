namespace Brannock.Accounts;

/// <summary>This feature's pages of the gallery.</summary>
public static class AccountsPages
{
    public static IReadOnlyList<GalleryPage> All { get; } = [];
}
