/*
 * Repeats the update check while the game runs. Update polls a timer, and when it is due, Ask
 * requests the match for the build number that the start used too. An answer without a required
 * update, or a failed request, resets the timer for another round. A required update opens a
 * dialog instead, whose button leads to the store page and quits the game.
 */
using Brannock.App;
using Brannock.Ui;
using Skelmir.Models.Requests;
using Skelmir.SDK;

namespace Brannock.Startup;

/// <summary>Asks now and then whether the backend still serves this build, and says so once when it doesn't.</summary>
public sealed class ServerSideValidationHandler : Component
{
    private const string UPDATE_REQUIRED_VALIDATION_TIME_KEY = "update_required_verification_time";
    private const int UPDATE_REQUIRED_DEFAULT_VALIDATION_TIME = 600;

    [Inject] private SkelmirSDK m_skelmir = null!;
    [Inject] private ISettingsReader m_settingsReader = null!;
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private WebPages m_webPages = null!;
    [Inject] private Device m_device = null!;
    [Inject] private ProgramState m_program = null!;

    private ValidationData m_updateRequired;

    /// <summary>
    /// Both keys are read when the dialog opens, so a change made before then still takes effect.
    /// </summary>
    public string UpdateRequiredPopupTitleKey { get; set; } = "screen.update_required.title";
    public string UpdateRequiredPopupDescKey { get; set; } = "screen.update_required.description";

    /// <summary>
    /// The interval comes from the settings, with 600 as the fallback.
    /// </summary>
    protected override void Awake() =>
        m_updateRequired.Setup(m_settingsReader.Get(UPDATE_REQUIRED_VALIDATION_TIME_KEY, UPDATE_REQUIRED_DEFAULT_VALIDATION_TIME));

    protected override void OnEnable() => m_updateRequired.Reset();

    protected override void Update()
    {
        if (m_updateRequired.CanValidate()) Ask();
    }

    private void Ask()
    {
        // Past the controller, which would take the answer for the match of this start
        m_skelmir.Http.DoRequest(new GetMatch.Request(PlayerManager.BuildNumber), response =>
        {
            // The timer isn't reset after the dialog, which keeps the same answer from bringing it
            // up again; enabling the component anew does reset it.
            if (response.ApiMatche is { UpdateRequired: true }) ShowDialog();
            else m_updateRequired.Reset();
        }, error =>
        {
            // A failed request says nothing about the build, so the player sees no dialog and the
            // question is put again later.
            m_updateRequired.Reset();
            Log.Error($"[ServerSideValidationHandler] Api match request failed! \n message: {error.Summary}");
        });
    }

    private void ShowDialog() => m_screenManager.Ask(
        new(OpenStorePage, null, UpdateRequiredPopupTitleKey, UpdateRequiredPopupDescKey, "button.upgrade"));

    private void OpenStorePage()
    {
        // The page is opened first, while the program is still running to do it.
        m_device.Open(m_webPages.StorePage);
        m_program.RequestQuit();
    }
}
