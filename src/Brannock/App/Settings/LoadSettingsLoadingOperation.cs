/*
 * Readies the settings store and then rewrites two addresses in the loading arguments for the
 * player's group. Later readers of those arguments find the final address under the same key.
 * Success is reported after both addresses are written.
 */
using System.Collections;
using Brannock.Content;

namespace Brannock.App;

/// <summary>Activates the remote settings, then points texts and stories at the archives of the player's group.</summary>
public sealed class LoadSettingsLoadingOperation : LoadingOperation
{
    private const string LOCALIZATION_END_POINT = "localization_end_point", PLOT_POINTS_END_POINT = "plot_points_end_point";
    private const string GROUP_MARK = "%content_ab_group%";

    [Inject] private ISettingsDataStorage m_settingsDataStorage = null!;
    [Inject] private IABGroupManager m_abGroupManager = null!;
    [Inject] private Request m_requests = null!;

    public override string DisplayMessage => Text("loading_operation.load_settings", "08 PIPIW - Privileged Information Private Investigator");
    public override string FailTitle => Text("loading_operation.load_settings_failed.title", "Failed to load settings");
    public override string FailDescription => Text("loading_operation.load_settings_failed.description",
        "There was an error loading settings. Please try again. If the error persists, contact support.");

    public override IEnumerator Load(LoadingArguments args)
    {
        // The store must be ready first, because an unpinned group is itself read from the
        // settings.
        yield return m_settingsDataStorage.Initialize();
        foreach (var key in (string[])[LOCALIZATION_END_POINT, PLOT_POINTS_END_POINT]) yield return SetValidURI(args, key);
        Succeed();
    }

    /// <summary>A group without an archive of its own takes the common one; a faulty server changes nothing.</summary>
    private IEnumerator SetValidURI(LoadingArguments args, string settingKey)
    {
        var (address, suffix) = (args.GetString(settingKey), m_abGroupManager.GetABGroupFileSuffix());
        var (ofAll, ofGroup) = (AddressFor(""), AddressFor(suffix));
        // Without a suffix both addresses are equal, so there is nothing to ask the server.
        if (suffix.Length > 0)
        {
            using var head = m_requests.Ask(HttpMethod.Head, new Uri(ofGroup));
            head.Send();
            yield return head;
            // For suffix "_b", "texts%content_ab_group%.zip" becomes "texts_b.zip"; a 404 turns it
            // into "texts.zip", while a 500 keeps "texts_b.zip".
            if (head.StatusCode is >= 400 and < 500) ofGroup = ofAll;
        }
        args.SetString(settingKey, ofGroup);

        string AddressFor(string group) => address.Replace(GROUP_MARK, group, StringComparison.Ordinal);
    }
}
