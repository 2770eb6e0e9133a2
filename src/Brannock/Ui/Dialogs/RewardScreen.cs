namespace Brannock.Ui;

/// <summary>One reward. However it closes, and also when another takes its place, the reward counts as taken.</summary>
public sealed class RewardScreen : UIScreen<RewardScreenController>
{
    [Inject] private AudioManager m_audioManager = null!;

    private Label m_titleText = null!;
    private Label m_descriptionText = null!;
    private Label m_rewardAmount = null!;
    private Label m_confirmButtonText = null!;
    private Picture m_currencyImage = null!;
    private Button m_confirmButton = null!;
    private RewardScreenController? m_shown, m_untaken;

    /// <summary>The sound of the confirm button.</summary>
    public string Event { get; set; } = "";

    protected override void OnInit() => m_confirmButton.AddListener(OnConfirmClicked);

    protected override void OnBeforeShow()
    {
        m_shown = null;
        OnRefresh();
    }

    protected override void OnRefresh()
    {
        if (m_shown != Controller)
        {
            Take();
            m_untaken = m_shown = Controller;
        }
        m_titleText.Text = Controller.TitleText;
        m_descriptionText.Text = Controller.DescriptionText;
        m_confirmButtonText.Text = Controller.ConfirmButtonText;
        m_rewardAmount.Text = Controller.CurrencyAmount;
        m_currencyImage.Sprite = Controller.RewardIcon;
    }

    protected override void OnBeforeHide() => Take();

    /// <summary>For a reward that came while the screen was closing.</summary>
    protected override void OnAfterHide() => Take();

    private void Take() => Interlocked.Exchange(ref m_untaken, null)?.OnConfirmCallback?.Invoke();

    private void OnConfirmClicked()
    {
        m_audioManager.PostEvent(Event);
        Hide();
    }
}
