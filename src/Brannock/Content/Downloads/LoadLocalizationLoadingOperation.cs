/*
 * Hands the texts to m_i18N from the folder that DownloadLocalizationLoadingOperation left in the
 * loading arguments. An exception on the way becomes a failure of the step.
 */
using System.Collections;
using Brannock.App;
using Newtonsoft.Json.Linq;

namespace Brannock.Content;

public sealed class LoadLocalizationLoadingOperation : LoadingOperation
{
    private const string DEFAULT_LANGUAGE = "English", FAILED = "Processing Localization Failed";

    [Inject] private ICacheManager m_cacheManager = null!;
    [Inject] private SystemLanguage m_language = null!;

    public override string DisplayMessage => Text("loading_operation.load_localization", "10 HVBX - Blockchain Brkrs. Co.");
    public override string FailTitle => FAILED;
    public override string FailDescription => FAILED;

    public override IEnumerator Load(LoadingArguments args)
    {
        try
        {
            var folder = args.GetString(DownloadLocalizationLoadingOperation.LOCALIZATION_FILE);
            var system = $"{folder}/{m_language.Name}.json";
            // Only the system language may be absent: with no file for it, null is passed beside
            // the English texts. On an English system both arguments come from the same file.
            m_i18N.Deserialize(m_cacheManager.Exists(system) ? Read(system) : null, Read($"{folder}/{DEFAULT_LANGUAGE}.json"));
            Succeed();
        }
        catch (Exception error)
        {
            Fail(error.ToString());
        }
        // The only yield in the method; without it the compiler would not accept this as an
        // iterator.
        yield break;
    }

    private JObject Read(string name) => m_cacheManager.GetData<JObject>(name, saveOnCache: false).Obj;
}
