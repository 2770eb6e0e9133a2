namespace Brannock.App;

/// <summary>The maker's pages that the game opens outside.</summary>
public sealed record WebPages(string PrivacyPolicy, string TermsOfService, string StorePage);
