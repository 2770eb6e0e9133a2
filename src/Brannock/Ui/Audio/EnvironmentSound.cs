namespace Brannock.Ui;

/// <summary>Starts the sound of the harbour, unless the player has switched it off.</summary>
public sealed class EnvironmentSound : Component
{
    [Inject] private AudioManager m_audioManager = null!;

    protected override void Start() => m_audioManager.PlayEnvironmentSound();
}
