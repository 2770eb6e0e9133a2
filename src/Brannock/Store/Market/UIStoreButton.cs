using Brannock.Ui;

namespace Brannock.Store;

/// <summary>Leads from a counter to the section where more of its currency is sold.</summary>
public sealed class UIStoreButton : Component
{
    private Button m_button = null!;

    [Inject] private StoreGuide m_guide = null!;
    [Inject] private IHomeMenu m_menu = null!;

    public StoreItemCategory Category { get; set; }
    public Button Button => m_button;

    protected override void Awake() => m_button.AddListener(() =>
    {
        // A locked tab says when it opens
        if (!m_guide.Open(Category)) m_menu.GetMenuButtonsStructByType(MenuButtonTypes.STORE)?.Node.Need<Button>().Click();
    });
}
