using Brannock.App;
using Tivra;

namespace Brannock.Hud;

/// <summary>Hides its object in the main game.</summary>
public sealed class OnlyInEvents : Component
{
    [Inject] private IContent m_content = null!;

    protected override void Start() => Node.SetActive(!m_content.IsMainGame());
}
