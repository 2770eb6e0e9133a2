using Brannock.Ui;
using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>A new bubble (layer offset above 0) pops up with a sound; one that has been answered (below 0) is greyed.</summary>
public sealed class StoryBubble : PlotPointSpeechBubbleActor
{
    private const float SMALL = 0.6f, SECONDS = 0.22f;
    private const string TYPING_SOUND = "Play_speech_typing";

    /// <summary>Tints the paper of an answered bubble. It stays opaque, or the scenery would show through its words.</summary>
    private Color m_answeredColor = Color.White;

    [Inject(Optional = true)] private AudioManager? m_audioManager = null;

    public override void Set(IPlotPointActorData newData)
    {
        Loop.Use<Tweens>().Kill(Node);
        base.Set(newData);
        m_body.Color = m_tail.Color = _data!.layerOffset < 0 ? m_answeredColor : Color.White;
        if (_data.layerOffset <= 0) return;
        var size = Node.Scale;
        Node.Scale = size * SMALL;
        Tween.Scale(Node, size, SECONDS).With(Ease.OutBack);
        m_audioManager?.PostEvent(TYPING_SOUND);
    }
}
