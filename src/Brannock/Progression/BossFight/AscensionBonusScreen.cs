using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>The sun is out, until the player has looked at it.</summary>
public sealed class AscensionBonusScreen : UIScreen<IScreenController>
{
    private Button m_confirmButton = null!;

    protected override void OnInit() => m_confirmButton.AddListener(Hide);
}
