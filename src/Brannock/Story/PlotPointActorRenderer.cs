namespace Brannock.Story;

/// <summary>A story's actor as a still picture outside the story, for a character that has no figure.</summary>
public sealed class PlotPointActorRenderer : Component
{
    private Picture m_baseActorImage = null!;

    public Picture BaseActorImage => m_baseActorImage;
}
