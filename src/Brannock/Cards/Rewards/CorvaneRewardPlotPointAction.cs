using Brannock.Analytics;
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Story;
using Brannock.Ui;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Cards;

/// <summary>
/// Shows a reward and pays it when the player takes it, once in a save and never in a replay. The story goes on in the same
/// frame, so that a last frame's payment and the end of its scene are saved together.
/// </summary>
public sealed class CorvaneRewardPlotPointAction : StoryStep
{
    [Inject] private ScreenManager m_screenManager = null!;
    [Inject] private IRewardManager m_rewardManager = null!;
    [Inject] private Wallet m_wallet = null!;
    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    public override string name => "Reward";

    private string RewardId => ((CorvaneRewardPlotPointActionData)data!).rewardId;

    protected override bool TryStart(PPController story)
    {
        var paidKey = $"plot_point_reward_{story.sequence!.id}_{RewardId}";
        if (story.IsReplay || m_prefsManager.Has(paidKey)) return false;
        if (m_rewardManager.GetReward(RewardId) is not { } reward)
        {
            Log.Error($"The scene \"{story.sequence.id}\" gives \"{RewardId}\", which is no reward");
            return false;
        }
        var amounts = reward.CalculateRewards(RandomSeed.next());
        var (title, description) = (m_i18N.Get("story.reward.title"), m_i18N.Get("story.reward.description"));
        var screen = m_screenManager.GetScreen<GenericRewardScreen>();
        // Back closes the screen without confirming it
        screen.Show(new(amounts, title, description, Take, explodeOnHide: true), onAfterHideCallback: Take);
        return true;

        void Take()
        {
            if (!m_prefsManager.Has(paidKey)) Pay(amounts, paidKey);
            Finish();
        }
    }

    private void Pay(CurrencyAmount[] amounts, string paidKey)
    {
        m_prefsManager.Set(paidKey, true);
        m_wallet.Give(amounts, new(AnalyticsItemType.PlotPointReward, RewardId));
    }
}

public sealed class CorvaneRewardPlotPointActionData(string id = "", string reward = "") : BasePlotPointActionData(id)
{
    [Names<IRewardData>] private string _rewardId = reward;

    public string rewardId => _rewardId;

    public override IPlotPointAction CreateAction(IPlotPointController controller, IEngineEventListener? engineEventListener) =>
        Create<CorvaneRewardPlotPointAction>(controller, engineEventListener);
}
