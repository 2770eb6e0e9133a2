using Brannock.Content;
using Brannock.Store;

namespace Brannock.Hud;

/// <summary>The balloon over the Market's tab. A tap opens the Market at what it shows.</summary>
public sealed class NotificationBalloon : Component
{
    private Button m_button = null!;
    private Picture m_gachaIcon = null!;

    [Inject] private Lazy<StoreGuide> m_storeGuide = null!;
    [Inject] private AssetService m_assetService = null!;

    public Button Button => m_button;
    public StoreItemCategory CurrentCategory { get; private set; }

    /// <summary>A category without an icon hides the balloon.</summary>
    public void SetNotificationBalloon(StoreItemCategory category)
    {
        var icon = category switch
        {
            StoreItemCategory.TIMED_GACHA => "icon_timed_gacha",
            StoreItemCategory.PIGGY_BANK => "icon_piggy_bank",
            _ => null,
        };
        CurrentCategory = icon is null ? StoreItemCategory.NONE : category;
        if (icon is not null) m_gachaIcon.Sprite = m_assetService.GetIcon(icon);
        Node.SetActive(icon is not null);
    }

    protected override void Awake() => m_button.AddListener(() => m_storeGuide.Value.Open(CurrentCategory));
}
