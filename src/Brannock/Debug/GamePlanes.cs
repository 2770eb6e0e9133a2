using Brannock.App;
using Brannock.Ui;

namespace Brannock.Debug;

/// <summary>Shows the planes of the game while a page of the gallery is there. They are made once for all pages.</summary>
public sealed class GamePlanes : Component
{
    [Inject] private GameRoots m_roots = null!;
    [Inject] private EffectsInstaller.EffectsLayer m_effects = null!;

    private Node[] Planes => [m_roots.Hud, m_roots.Screens, m_roots.Effects];

    protected override void OnEnable()
    {
        if (m_roots.Hud.Parent is null) Build();
        foreach (var plane in Planes) plane.SetActive(true);
    }

    protected override void OnDisable()
    {
        foreach (var plane in Planes) plane.SetActive(false);
    }

    private void Build()
    {
        m_effects.Build(m_roots);
        var screen = Scene.Root.Find("Interface")!;
        foreach (var plane in Planes) screen.AddChild(plane);
    }
}
