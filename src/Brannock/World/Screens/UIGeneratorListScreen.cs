/*
 * Joins the list of collectors and the list of businesses in one menu screen. Both are built from
 * the static data in OnInit; each showing then only refreshes the existing items and their ratios.
 * Once the screen is visible, the marks for new cards are removed, as the player has now seen
 * them.
 */
using Brannock.Cards;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>All gatherers and businesses of the content.</summary>
public sealed class UIGeneratorListScreen : UIScreen<IScreenController>, IMenuScreen
{
    private const string GENERATOR_CARD_TAG = "tag_generator_card";

    private ScrollView m_scrollRect = null!;
    private UICollectorCollection m_collectorCollection = null!;
    private UIGeneratorCollection m_generatorCollection = null!;

    [Inject] private IStaticDataManager m_staticDataManager = null!;
    [Inject] private NotificationManager m_notificationManager = null!;
    [Inject] private IHomeMenu m_menuBottomHud = null!;

    public ScrollView ScrollRect => m_scrollRect;
    public IReadOnlyList<UpgradeableBaseCollectorItem> CollectorItems => m_collectorCollection.Items;
    public IReadOnlyList<UpgradeableBaseCollectorItem> GeneratorItems => m_generatorCollection.Items;

    protected override void OnInit()
    {
        m_collectorCollection.Setup(m_staticDataManager.GetAllData<ICollectorData>());
        // The close callback only deselects the menu's button; this screen does not hide itself
        // there.
        m_generatorCollection.Setup(m_staticDataManager.GetAllData<IGeneratorData>(), OnCloseButtonClick);
    }

    /// <summary>
    /// Levels and obtained cards may have changed while the screen was hidden, so the items are
    /// brought up to date before they are seen.
    /// </summary>
    protected override void OnBeforeShow()
    {
        m_collectorCollection.Refresh();
        m_generatorCollection.Refresh();
    }

    protected override void OnAfterShow()
    {
        m_notificationManager.RemoveNewNotificationsWithTag(GENERATOR_CARD_TAG);
        // The cards of collectors have no tag
        foreach (var item in CollectorItems) m_notificationManager.RemoveNewNotification(item.UpgradeableCurrency as UpgradeableCurrency);
    }

    private void OnCloseButtonClick() => m_menuBottomHud.SetButtonDeselected(MenuButtonTypes.GENERATORS);
}
