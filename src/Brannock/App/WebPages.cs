using Newtonsoft.Json;

namespace Brannock.App;

/// <summary>The maker's pages that the game opens outside.</summary>
public sealed record WebPages(string PrivacyPolicy, string TermsOfService, string StorePage)
{
    private const string FILE = "settings/WebPages.json";

    public static WebPages Read() =>
        JsonConvert.DeserializeObject<WebPages>(File.ReadAllText(ContentFiles.Need(FILE))) ?? throw new InvalidDataException($"{FILE} is empty");
}
