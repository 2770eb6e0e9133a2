namespace Brannock.App;

/// <summary>The maker's pages that the game opens outside; empty where there is none.</summary>
/// <param name="HelpPage">Ends so that a query can follow.</param>
public sealed record WebPages(
    string PrivacyPolicy = "", string TermsOfService = "", string StorePage = "", string HelpPage = "", string SupportMail = "");
