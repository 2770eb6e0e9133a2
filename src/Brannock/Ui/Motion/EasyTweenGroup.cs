namespace Brannock.Ui;

/// <summary>Starts several motions together. Those that play when they are shown look after themselves.</summary>
public sealed class EasyTweenGroup : Component
{
    private IReadOnlyList<EasyTweenBase> m_components = [];

    public void Play()
    {
        if (m_components.Count == 0) m_components = [.. Node.Components.OfType<EasyTweenBase>()];
        Animate();
    }

    public void PlayWithChildren()
    {
        if (m_components.Count == 0) m_components = Node.GetAllInChildren<EasyTweenBase>();
        Animate();
    }

    private void Animate()
    {
        foreach (var component in m_components)
            if (component is { IsAlive: true, IsPlayOnAwake: false }) component.Animate();
    }
}
