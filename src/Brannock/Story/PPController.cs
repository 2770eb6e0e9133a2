using Brannock.Progression;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>The game's story screen: a scene can be skipped, and one that closes with an action ends by itself.</summary>
public class PPController : PlotPointController
{
    /// <summary>The town itself is what one sees behind the story.</summary>
    public const string IN_GAME = "in_game";

    private Button m_skipButton = null!;
    private CanvasGroup m_canvasGroup = null!;

    /// <summary>Where the story hands over to the tickling. Without one it goes on at once.</summary>
    [Inject(Optional = true)] public IBossFight? BossFight { get; set; }
    /// <summary>For what a scene shows over the town.</summary>
    [Inject(Optional = true)] public ScreenManager? Screens { get; private set; }
    public IEventManager EventManager => _eventManager;

    public string SceneryId => _frames.ElementAtOrDefault(_currentFrameIndex) is PlotPointFrameData { sceneryPrefab: var path } ? path[(path.LastIndexOf('/') + 1)..] : "";

    /// <summary>The player does something outside the story, which steps aside and can't be moved on meanwhile.</summary>
    public bool IsBusy => _actionQueueActive && IsDoing(_currentFrameIndex);

    protected override void Awake()
    {
        base.Awake();
        m_skipButton.AddListener(Skip);
    }

    protected override void Update() => (m_canvasGroup.Alpha, m_canvasGroup.BlocksInput) = IsBusy ? (0, false) : (1, true);

    protected override Node CreateScenery(string template)
    {
        var scenery = base.CreateScenery(template);
        if (scenery.Get<Picture>() is not { Sprite: { } sprite } picture) return scenery;
        picture.Enabled = false;
        scenery.Add(new Backdrop { Sprite = sprite });
        return scenery;
    }

    /// <summary>Leaves out what is only told: the next thing to do or the end comes at once.</summary>
    public void Skip()
    {
        if (_sequence is null || IsBusy) return;
        for (var frame = _currentFrameIndex + 1; frame < frameCount; frame++)
        {
            if (!IsDoing(frame)) continue;
            SetFrameIndex(frame);
            return;
        }
        EndSequence();
    }

    /// <summary>After the last frame there is only the town.</summary>
    public override void SetFrameIndex(int index)
    {
        if (index > 0 && index == frameCount) EndSequence();
        else base.SetFrameIndex(index);
    }

    protected override void ExecuteNextAction(IPlotPointAction previousAction)
    {
        base.ExecuteNextAction(previousAction);
        if (isPlaying && !_actionQueueActive && _currentFrameIndex + 1 == frameCount && IsDoing(_currentFrameIndex)) EndSequence();
    }

    protected override void HandleContinueButtonClick()
    {
        if (!IsBusy) base.HandleContinueButtonClick();
    }

    private bool IsDoing(int frame) =>
        _actions[frame].Any(static a => a is not (WaitPlotPointAction or PanPlotPointAction or NextFramePlotPointAction));
}
