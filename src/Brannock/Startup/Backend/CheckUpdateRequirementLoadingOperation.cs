/*
 * Holds up the loading sequence when the match for this build asks for an update. The match must
 * have been fetched before, since this step only reads it and sends no request. If an update is
 * required, the step never succeeds, and the popup's button opens the store page and quits.
 */
using System.Collections;
using Brannock.App;
using Brannock.Ui;
using Skelmir.SDK;

namespace Brannock.Startup;

/// <summary>Stops the start and asks for an update when the backend no longer serves this build.</summary>
public sealed class CheckUpdateRequirementLoadingOperation : LoadingOperation
{
    private const string APP_LINK_URL_KEY = "app_link_url";

    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private ISettingsReader m_settings = null!;
    [Inject] private WebPages m_webPages = null!;
    [Inject] private Device m_device = null!;
    [Inject] private ProgramState m_program = null!;
    [Inject(Optional = true)] private LoadingScreenPopup? m_updateScreen = null;
    /// <summary>
    /// Used only when the popup is there, because ?. skips its arguments otherwise; a popup
    /// therefore needs its factory registered as well.
    /// </summary>
    [Inject(Optional = true)] private LoadingScreenPopupController.Factory? m_updateScreenControllerFactory = null;

    public override float Progress => 1;
    public override string DisplayMessage =>
        Text("loading_operation.check_update_requirement", "03 ZUZURO - Zizuvizazadiruvaz Irizur Odidovi Zav.");
    public override string FailTitle => "Checking for updates";
    public override string FailDescription => "Checking for updates failed";
    /// <summary>
    /// The step stays unfinished for as long as the player looks at the popup.
    /// </summary>
    public override bool HasTimeout => false;

    public override IEnumerator Load(LoadingArguments args)
    {
        // No match at all counts as no update required.
        if (m_skelmir.ApiMatchController.ApiVersion is not { UpdateRequired: true }) Succeed();
        else
            m_updateScreen?.Show(m_updateScreenControllerFactory!.Create(new(
                null, OpenStorePage, "Update required", "You need to update your build to keep playing the game!", "", "", "Update")));
        yield break;
    }

    private void OpenStorePage()
    {
        m_device.Open(m_settings.Get(APP_LINK_URL_KEY, m_webPages.StorePage));
        m_program.RequestQuit();
    }
}
