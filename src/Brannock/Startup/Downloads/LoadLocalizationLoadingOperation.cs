/*
 * Reads the unpacked texts into the translations, for the system's language and for English. If
 * the folder named in the arguments has vanished, the archive is downloaded again first. Errors
 * split in two: files that are merely held or forbidden stay, others cause the folder to be
 * deleted, which leads the next try back to the download.
 */
using System.Collections;
using Brannock.App;
using Newtonsoft.Json.Linq;

namespace Brannock.Startup;

public sealed class LoadLocalizationLoadingOperation : LocalizationLoadingOperation
{
    private const string DEFAULT_LANGUAGE = "English", FAILED = "Processing Localization Failed";

    [Inject] private SystemLanguage m_language = null!;

    public override string DisplayMessage => Text("loading_operation.load_localization", "10 HVBX - Blockchain Brkrs. Co.");
    public override string FailTitle => FAILED;
    public override string FailDescription => FAILED;

    public override IEnumerator Load(LoadingArguments args)
    {
        // Texts that proved unreadable at the last try are gone, and the step that downloads is over
        if (args.HasString(LOCALIZATION_FILE) && !m_cacheManager.DirectoryExists(args.GetString(LOCALIZATION_FILE)))
        {
            yield return Download(args);
            if (IsDone) yield break;
        }
        try
        {
            var folder = args.GetString(LOCALIZATION_FILE);
            var system = $"{folder}/{m_language.Name}.json";
            // With German as the system language this reads German.json and English.json. A
            // language without a file passes null, but English is read in either case and must be
            // there.
            m_i18N.Deserialize(m_cacheManager.Exists(system) ? Read(system) : null, Read($"{folder}/{DEFAULT_LANGUAGE}.json"));
            Succeed();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException && error is not FileNotFoundException)
        {
            // Another program holds them, which is no damage
            Fail(error.Message);
        }
        catch (Exception error)
        {
            // Deleting the folder is what makes the check at the top of Load download again. A
            // FileNotFoundException also ends up here, as the filter above lets it through: an
            // archive that lacks a file counts as damaged.
            if (args.HasString(LOCALIZATION_FILE)) m_cacheManager.DeleteDirectory(args.GetString(LOCALIZATION_FILE), deleteAll: true);
            Fail(error.ToString());
        }
    }

    private JObject Read(string name) => m_cacheManager.GetData<JObject>(name, saveOnCache: false).Obj;
}
