using Brannock.Ui;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>A new bubble (layer offset above 0) pops up with a sound; one that has been answered (below 0) is faded.</summary>
public sealed class StoryBubble : PlotPointSpeechBubbleActor
{
    private const float SMALL = 0.6f, SECONDS = 0.22f, FADED = 0.5f;
    private const string TYPING_SOUND = "Play_speech_typing";

    private CanvasGroup m_canvasGroup = null!;

    [Inject(Optional = true)] private AudioManager? m_audioManager = null;

    public override void Set(IPlotPointActorData newData)
    {
        Loop.Use<Tweens>().Kill(Node);
        base.Set(newData);
        m_canvasGroup.Alpha = _data!.layerOffset < 0 ? FADED : 1;
        if (_data.layerOffset <= 0) return;
        var size = Node.Scale;
        Node.Scale = size * SMALL;
        Tween.Scale(Node, size, SECONDS).With(Ease.OutBack);
        m_audioManager?.PostEvent(TYPING_SOUND);
    }
}
