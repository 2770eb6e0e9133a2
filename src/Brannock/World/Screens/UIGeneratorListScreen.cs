using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>All businesses of the content.</summary>
public sealed class UIGeneratorListScreen : UIScreen<IScreenController>, IMenuScreen
{
    private UIGeneratorCollection m_generatorCollection = null!;

    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private MenuBottomHUD m_menuBottomHud = null!;

    public IReadOnlyList<UpgradeableBaseCollectorItem> GeneratorItems => m_generatorCollection.Items;

    protected override void OnInit() => m_generatorCollection.Setup(m_staticDataManager.GetAllData<IGeneratorData>(), OnCloseButtonClick);

    protected override void OnBeforeShow() => m_generatorCollection.Refresh();

    private void OnCloseButtonClick() => m_menuBottomHud.SetButtonDeselected(MenuButtonTypes.GENERATORS);
}
