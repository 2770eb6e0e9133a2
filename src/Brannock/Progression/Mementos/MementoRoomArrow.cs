/*
 * Couples an arrow's button to its pulse, so that it can be pressed exactly while it moves.
 */
namespace Brannock.Progression;

/// <summary>An arrow to the next page of a room. It pulses while there is one.</summary>
public sealed class MementoRoomArrow : Component
{
    private Button m_button = null!;
    private float m_endScale = 1.15f;
    private float m_endTime = 0.4f;
    private float m_startTime = 0.3f;
    private float m_animationDelay = 0.3f;

    private Tween? m_pulse;

    public Button Button => m_button;

    public void SetAnimation(bool isAnimated)
    {
        m_button.Interactable = isAnimated;
        // A pulse killed halfway leaves the node enlarged, hence the reset of the scale that
        // follows.
        m_pulse?.Kill();
        Node.Scale = Vector2.One;
        // With the values above, one round takes 0.3 + 0.4 + 0.3 = 1 second.
        m_pulse = !isAnimated ? null : Tween.Sequence().Wait(m_animationDelay)
            .Append(Tween.Scale(Node, m_endScale, m_endTime).With(Ease.OutQuad))
            .Append(Tween.Scale(Node, 1, m_startTime).With(Ease.InQuad)).For(Node).Loop();
    }
}
