namespace Brannock.World;

/// <summary>Ends a hero moment when the clip player beside it leaves the moment's clip.</summary>
public sealed class GeneratorHeroMomentStateBehaviour : Component
{
    private ClipPlayer m_animator = null!;
    private GeneratorHeroMomentAnimationController m_controller = null!;
    /// <summary>The empty clip that follows each moment.</summary>
    private string m_restState = "";

    protected override void Awake() => m_animator.Left += OnStateExit;

    private void OnStateExit(string state)
    {
        if (state != m_restState) m_controller.OnStateExit();
    }
}
