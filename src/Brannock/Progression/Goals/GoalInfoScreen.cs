/*
 * Fills its widgets from GoalInfoScreenController each time it is about to show. Texts and reward
 * are set once per showing, while the bar is set again on each ProgressGoalPlayerEvent of the
 * goal. The reward has two layouts, a card for a currency and a name with a picture for a basket,
 * and only one of them is visible.
 */
using Brannock.Cards;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>Explains a goal, follows its progress and shows its reward.</summary>
public sealed class GoalInfoScreen : UIScreen<GoalInfoScreenController>
{
    private Label m_titleText = null!;
    private Label m_descriptionText = null!;
    private Label m_rewadTitle = null!;
    private Label m_rewadName = null!;
    private Picture m_rewardIamge = null!;
    private GoalProgressBar m_goalProgress = null!;
    private Node m_rewardContainer = null!;
    private Button m_okButton = null!;
    private CardView m_cardView = null!;
    private Picture m_targetIcon = null!;
    private Picture m_progressIcon = null!;

    [Inject] private IEventManager m_eventManager = null!;

    protected override void OnInit() => m_okButton.AddListener(Hide);

    protected override void OnBeforeShow()
    {
        // Bound to the controller's goal, so progress of other goals doesn't redraw the screen.
        WhileShown(m_eventManager.Listen<ProgressGoalPlayerEvent>(OnProgress, Controller.Goal));
        UpdateGoalInfos();
        UpdateGoal();
    }

    private void UpdateGoalInfos()
    {
        m_titleText.Text = Controller.Title;
        m_descriptionText.Text = Controller.Description;
        m_rewadTitle.Text = Controller.RewardTitle;
        m_targetIcon.Sprite = Controller.GoalIcon;
        m_progressIcon.Sprite = Controller.ProgressIcon;
        // These two switches must stay opposite, or both layouts or neither would show.
        m_cardView.Node.SetActive(Controller.IsCurrency);
        m_rewardContainer.SetActive(!Controller.IsCurrency);
        if (Controller.IsCurrency)
        {
            m_cardView.SetData(new(Controller.Currency, shouldShowInfo: false, Controller.RewardAmount, CardViewColor.FORCE_COLOR));
            // Leaves the name and picture as they were, since their container is hidden for a
            // currency.
            return;
        }
        m_rewadName.Text = Controller.RewardName;
        // Without an image the picture keeps its previous sprite.
        if (Controller.RewardImage is { } image) m_rewardIamge.Sprite = image;
    }

    private void UpdateGoal()
    {
        m_goalProgress.SetProgress(Controller.GoalProgress);
        m_goalProgress.SetText(Controller.ProgressDescription);
    }

    private void OnProgress(ProgressGoalPlayerEvent progressed) => UpdateGoal();
}
