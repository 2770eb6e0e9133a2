/*
 * Runs the opening as a chain of motions: DropBasket deals the cards and lets the basket fall,
 * OpenBasket pops the lid and turns the first card, and taps turn the others until ShowTotal lays
 * out the grid and opens the panel. The table's Taken and Left tell how far the opening has come,
 * while m_isAtTotal tells whether the total was reached. StartMotion replaces the running motion,
 * so it comes before anything is added to a new one.
 */
using Brannock.App;
using Brannock.Saves;
using Brannock.Ui;

namespace Brannock.Store;

/// <summary>
/// Opens a basket card by card and ends on the total. It only shows what is given already. One motion runs at a time: a
/// tap ends it, and Back jumps to the total.
/// </summary>
public sealed class UIGachaScreen : UIScreen<GachaScreenController>
{
    private const string BLACK = "#000000";
    /// <summary>The card before has left the middle by then.</summary>
    private const float MAKE_ROOM_SECONDS = 0.18f;

    private GachaBasket m_basket = null!;
    private GachaTable m_table = null!;
    private GachaSpotlight m_spotlight = null!;
    private GachaTotalPanel m_totalPanel = null!;
    private Button m_tapArea = null!;
    private Button m_nextButton = null!;

    [Inject] private SaveGameListener m_saveGameListener = null!;

    /// <summary>
    /// The controller whose basket is on the table; OnRefresh needs it because Controller may
    /// already be the next one.
    /// </summary>
    private GachaScreenController? m_shown;
    private Tween? m_motion;
    private bool m_isAtTotal;

    protected override void OnInit()
    {
        m_tapArea.AddListener(OnTap);
        m_nextButton.AddListener(OnTap);
        m_totalPanel.Collected += Hide;
        m_totalPanel.Rerolled += DropBasket;
        m_totalPanel.ExtraRewardGiven += OnExtraRewardGiven;
    }

    protected override void OnBeforeShow()
    {
        SignalBus.Fire(new OnScenaryChangeSignal(BLACK, BLACK));
        m_shown = Controller;
        DropBasket();
    }

    /// <summary>Another basket takes the place of one that is still open.</summary>
    protected override void OnRefresh()
    {
        // A refresh with the same controller must not deal the cards again.
        if (m_shown == Controller) return;
        var former = m_shown;
        m_shown = Controller;
        DropBasket();
        former?.Finish();
    }

    protected override void OnBack()
    {
        if (m_isAtTotal) Hide();
        else ShowTotal();
    }

    protected override void OnBeforeHide()
    {
        m_motion?.Kill();
        m_totalPanel.StopWaiting();
        // The cards are where the flights start, so the table is cleared only in OnAfterHide.
        m_table.FlyToCounters(Controller.Total);
        Controller.Finish();
    }

    protected override void OnAfterHide()
    {
        m_table.Clear();
        Controller.Finish();
        SignalBus.Fire(new OnScenaryChangeSignal(null, null));
    }

    private void OnTap()
    {
        // Taps before the panel is open push the reroll delay forward, including the one that ends
        // the total's motion and so brings the panel up.
        if (!m_totalPanel.Node.ActiveSelf) m_totalPanel.DelayReroll();
        if (m_motion is { IsAlive: true }) m_motion.Complete();
        else if (m_table.Left > 0) TurnNextCard(StartMotion());
        else if (!m_isAtTotal) ShowTotal();
    }

    private void DropBasket()
    {
        m_saveGameListener.Send();
        m_isAtTotal = false;
        // Ends the old motion before Deal destroys the cards that it may be moving.
        var motion = StartMotion();
        m_table.Deal(Controller.CurrenciesGiven);
        m_totalPanel.Close();
        m_nextButton.Node.SetActive(false);
        m_spotlight.ShowBasket(Controller.TitleKey);
        m_basket.Drop(motion, Controller.GachaResource, m_table.Left);
        motion.OnComplete(OpenBasket);
    }

    private void OpenBasket()
    {
        var motion = StartMotion();
        m_basket.Open(motion, onPop: m_spotlight.Burst);
        // The first card joins the opening's own sequence, so a single tap completes both.
        TurnNextCard(motion);
    }

    private void TurnNextCard(Sequence motion)
    {
        // Both are read before anything changes them: the steps below lengthen the motion, and
        // TakeNext raises Taken.
        var (start, isFirst) = (motion.Length, m_table.Taken == 0);
        motion.Then(() =>
        {
            m_spotlight.Dim();
            m_basket.ShowLeft(m_table.Left);
        });
        // MoveToRow sends off the card at Taken - 1, so it must run before TakeNext: on the second
        // turn Taken is 1 and card 0 leaves the middle.
        if (isFirst) m_basket.StepAside(motion, start);
        else m_table.MoveToRow(motion, start);
        var card = m_table.TakeNext();
        // Later cards start 0.18 seconds after the one before sets off, although its move takes
        // 0.35, so the two overlap.
        if (isFirst) card.Rise(motion, start, from: GachaBasket.Stage, to: GachaTable.Centre);
        else card.Rise(motion, start + MAKE_ROOM_SECONDS, from: GachaBasket.Corner, to: GachaTable.Centre);
        motion.Then(() => m_spotlight.Anticipate(card));
        card.Turn(motion, onFaceUp: () =>
        {
            m_spotlight.Present(card);
            m_nextButton.Node.SetActive(true);
        });
    }

    private void ShowTotal()
    {
        m_isAtTotal = true;
        var motion = StartMotion();
        m_nextButton.Node.SetActive(false);
        m_spotlight.ShowTotal();
        m_basket.Leave(motion);
        // Takes Total instead of the dealt cards, and leaves Left at 0, so no later tap can turn a
        // card.
        m_table.SpreadOut(motion, Controller.Total);
        motion.OnComplete(() => m_totalPanel.Open(Controller));
    }

    private void OnExtraRewardGiven(GachaScreenController basket)
    {
        // A video may end after the screen was closed or went on to another basket; then the
        // reward is given but nothing is shown. Otherwise the total is laid out anew, and the
        // panel opens again with fresh offers.
        if (!IsShown || IsHiding || basket != Controller || !m_isAtTotal) return;
        ShowTotal();
        m_spotlight.Sparkle();
    }

    private Sequence StartMotion()
    {
        m_motion?.Kill();
        var motion = Tween.Sequence();
        m_motion = motion.For(this);
        return motion;
    }
}
