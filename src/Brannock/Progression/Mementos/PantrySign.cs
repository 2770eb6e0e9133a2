using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>The sign at the harbour that opens the pantry, once there is a jar in it.</summary>
public sealed class PantrySign : Component
{
    private Button m_pantryButton = null!;

    [Inject] private MementoCollection m_collection = null!;
    [Inject] private ScreenManager m_screenManager = null!;

    protected override void Start()
    {
        Node.SetActive(m_collection.HasAny);
        m_pantryButton.AddListener(() => m_screenManager.GetScreen<UIMementoScreen>().Show());
    }
}
