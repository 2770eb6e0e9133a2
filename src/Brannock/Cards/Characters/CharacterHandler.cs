using Tivra;

namespace Brannock.Cards;

/// <summary>A neighbour in the town who answers a tap once he or she has moved in.</summary>
public abstract class CharacterHandler : Component, IPointerClick
{
    private const float PULSE = 0.15f, PULSE_SECONDS = 0.4f;

    public bool IsObtained { get; protected set; }
    public IUpgradeableCurrency? UpgradeableCurrency { get; protected set; }

    public void OnPointerClick(PointerEvent e) => CharacterInterationAction();

    public void CharacterInterationAction()
    {
        if (!IsObtained) return;
        Loop.Use<Tweens>().Kill(Node, complete: true);
        Tween.PunchScale(Node, Node.Scale * PULSE, PULSE_SECONDS);
    }
}
