using Brannock.Ui;

namespace Brannock.Offers;

/// <param name="OnVideoPlaying">Told when the job that is only watched starts and ends.</param>
public sealed record OddJobsScreenController(Action<bool> OnVideoPlaying) : IScreenController;

/// <summary>The practice wall. A job that is left unfinished starts over next time.</summary>
public sealed class OddJobsScreen : UIScreen<OddJobsScreenController>
{
    private List<OddJobRow> m_rows = [];

    protected override void OnInit() => m_rows = Node.GetAllInChildren<OddJobRow>(withInactive: true);

    protected override void OnBeforeShow() => m_rows.ForEach(row => row.Begin(Controller.OnVideoPlaying));

    protected override void OnBeforeHide() => m_rows.ForEach(static row => row.StopWatching());

    protected override void OnDestroy() => OnBeforeHide();
}
