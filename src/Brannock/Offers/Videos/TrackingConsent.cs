using Brannock.App;
using Brannock.Ui;

namespace Brannock.Offers;

/// <summary>Asks the platform whether the player may be tracked. A desktop has no such question.</summary>
public sealed class IDFARequester : Component, IGameScenePart
{
    void IGameScenePart.Build(GameRoots roots)
    {
        roots.Effects.AddChild(nameof(IDFARequester)).Add(this);
        roots.Effects.AddChild(nameof(IDFAManager)).Add<IDFAManager>();
    }

    protected override void Start() => Log.Info($"[IDFARequester] No tracking consent is asked on {Environment.OSVersion.Platform}");
}

/// <summary>Where a platform needs it, decides when the game's own prompt comes first. Here it switches itself off.</summary>
public sealed class IDFAManager : Component
{
    protected override void Start() => Node.SetActive(false);
}

/// <summary>The game's own prompt. Nothing shows it on a desktop, and its request button has nobody to ask.</summary>
public sealed class IDFAScreen : UIScreen<IScreenController>
{
    private Button m_requestIDFA = null!;

    protected override void OnInit() => m_requestIDFA.Interactable = false;
}
