using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Accounts;

/// <summary>The inbox button of the HUD.</summary>
public sealed class MessageGiftHUD : Component
{
    private const string MESSAGE_SPRITE = "message", MESSAGE_GIFT_SPRITE = "message_gift";

    private Button m_button = null!;
    private Label m_badgeText = null!;
    private string m_soundEvent = "";

    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private Lazy<IMessageGiftManager> m_messageGiftManager = null!;
    [Inject] private AudioManager m_audioManager = null!;
    [Inject] private AssetService m_assetService = null!;

    /// <summary>Shows the button while a letter waits: a parcel if one has a gift, and how many there are.</summary>
    public void UpdateIcon()
    {
        var manager = m_messageGiftManager.Value;
        Node.SetActive(manager.HasMessageToCollect);
        Node.Need<Picture>().Sprite = m_assetService.GetHUDSprite(manager.HasMessageWithGift ? MESSAGE_GIFT_SPRITE : MESSAGE_SPRITE);
        m_badgeText.Text = $"{manager.AllMessagesFormatted.Count(static frame => !frame.Collected)}";
    }

    protected override void Awake() => m_button.AddListener(() =>
    {
        m_audioManager.PostEvent(m_soundEvent);
        m_screenManager.GetScreen<MessageGiftScreen>().Show(new());
    });
}
