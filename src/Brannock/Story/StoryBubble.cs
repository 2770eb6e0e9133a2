using Tivra.PlotPoint;

namespace Brannock.Story;

/// <summary>The newest bubble pops up; what was said before stays as it is.</summary>
public sealed class StoryBubble : PlotPointSpeechBubbleActor
{
    private const float SMALL = 0.6f, SECONDS = 0.22f;

    public override void Set(IPlotPointActorData newData)
    {
        Loop.Use<Tweens>().Kill(Node);
        base.Set(newData);
        if (_data!.layerOffset <= 0) return;
        var size = Node.Scale;
        Node.Scale = size * SMALL;
        Tween.Scale(Node, size, SECONDS).With(Ease.OutBack);
    }
}
