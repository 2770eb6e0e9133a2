namespace Brannock.Ui;

/// <summary>One reward. However it closes, the reward counts as taken.</summary>
public sealed class RewardScreen : UIScreen<RewardScreenController>
{
    [Inject] private AudioManager m_audioManager = null!;

    private Label m_titleText = null!;
    private Label m_descriptionText = null!;
    private Label m_rewardAmount = null!;
    private Label m_confirmButtonText = null!;
    private Picture m_currencyImage = null!;
    private Button m_confirmButton = null!;

    /// <summary>The sound of the confirm button.</summary>
    public string Event { get; set; } = "";

    protected override void OnInit() => m_confirmButton.AddListener(OnConfirmClicked);

    protected override void OnBeforeShow()
    {
        m_titleText.Text = Controller.TitleText;
        m_descriptionText.Text = Controller.DescriptionText;
        m_confirmButtonText.Text = Controller.ConfirmButtonText;
        m_rewardAmount.Text = Controller.CurrencyAmount;
        m_currencyImage.Sprite = Controller.RewardIcon;
    }

    protected override void OnRefresh() => OnBeforeShow();

    protected override void OnBeforeHide() => Controller.OnConfirmCallback?.Invoke();

    private void OnConfirmClicked()
    {
        m_audioManager.PostEvent(Event);
        Hide();
    }
}
