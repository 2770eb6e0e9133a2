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

    /// <summary>Where the story hands over to the tickling. Without one it goes on at once.</summary>
    [Inject(Optional = true)] public IBossFight? BossFight { get; private set; }
    public IEventManager EventManager => _eventManager;

    public string SceneryId => _frames.ElementAtOrDefault(_currentFrameIndex) is PlotPointFrameData { sceneryPrefab: var path } ? path[(path.LastIndexOf('/') + 1)..] : "";

    protected override void Awake()
    {
        base.Awake();
        m_skipButton.AddListener(Skip);
    }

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
        if (_sequence is null || _actionQueueActive && IsDoing(_currentFrameIndex)) return;
        for (var frame = _currentFrameIndex + 1; frame < frameCount; frame++)
        {
            if (!IsDoing(frame)) continue;
            SetFrameIndex(frame);
            return;
        }
        EndSequence();
    }

    protected override void ExecuteNextAction(IPlotPointAction previousAction)
    {
        base.ExecuteNextAction(previousAction);
        if (!_actionQueueActive && _currentFrameIndex + 1 == frameCount && IsDoing(_currentFrameIndex)) EndSequence();
    }

    /// <summary>Neither the continue button nor a skip can leave a frame in which the player has something to do.</summary>
    protected override void HandleContinueButtonClick()
    {
        if (!(_actionQueueActive && IsDoing(_currentFrameIndex))) base.HandleContinueButtonClick();
    }

    private bool IsDoing(int frame) =>
        _actions[frame].Any(static a => a is not (WaitPlotPointAction or PanPlotPointAction or NextFramePlotPointAction));
}
