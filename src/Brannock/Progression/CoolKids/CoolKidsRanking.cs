/*
 * Builds the Board's rows around the family and animates the family's climb past some of them.
 * Fill needs the manager's final position to be set and leaves the passed rows in PassedRows.
 * BeginClimb slides the nodes while the column's layout is off; EndClimb then makes the new order
 * and numbers real and turns the layout on again. CoolKidsScreen calls the three in that order and
 * waits for the slide in between.
 */
using Brannock.Content;

namespace Brannock.Progression;

/// <summary>The column of rows on the Board: the best, the family's neighbours above and below, and the family itself.</summary>
public sealed class CoolKidsRanking : Component
{
    private const string ROW_LAYOUT = "parts/BoardRow";
    private const string BRANNOCK_FAMILY_NAME = "Brannock Family";
    private const float CLIMB_SECONDS = 1;

    private Node m_brannockRanking = null!;
    private Node m_suspensionPoints = null!;
    private int m_topFriendsAmount = 3;
    /// <summary>All rows but the top ones and the family's.</summary>
    private int m_maxAboveFriendsAmount = 11;
    private int m_maxBelowFriendsAmount = 3;

    [Inject] private ICoolKidsListManager m_manager = null!;
    [Inject] private Instantiator m_instantiator = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    private readonly List<CoolKidsScreenRankingView> m_coolKidsRankingList = [];

    /// <summary>A text key for each row of the family.</summary>
    public string[] BrannockFamilyNamesLocalized { get; set; } = [];
    public Node FamilyBlock => m_brannockRanking;
    /// <summary>The rows that the climb passes, from the top.</summary>
    public IReadOnlyList<CoolKidsScreenRankingView> PassedRows { get; private set; } = [];

    private Stack Column => Node.Need<Stack>();
    private List<CoolKidsScreenRankingView> FamilyRows => m_brannockRanking.GetAllInChildren<CoolKidsScreenRankingView>(withInactive: true);

    /// <summary>Makes the rows as they stand before the climb.</summary>
    public void Fill(CoolKidsScreenController controller)
    {
        // The calls from here on rely on child order: best rows, suspension points, rows above,
        // passed rows, family, rows below.
        Clear();
        var (initial, final) = (m_manager.GetInitialPosition(), m_manager.BrannockFinalPosition);
        var (passed, rowCount) = (initial - final, m_topFriendsAmount + m_maxAboveFriendsAmount);
        // Near the top nobody is left out between the best and the family
        var hasGap = initial > rowCount;
        // Both cases come to 14 rows if the list is long enough. From rank 21 to 19 there are 3
        // best, 6 above and 5 below, 2 of them passed. From 10 to 8 there is no gap, with 7 above
        // and 7 below.
        var below = m_manager.GetFriendsBelow(passed + (hasGap ? m_maxBelowFriendsAmount : rowCount - initial + 1));
        if (hasGap) AddRows(m_manager.GetTopFriends(m_topFriendsAmount), controller);
        m_suspensionPoints.SetActive(hasGap);
        m_suspensionPoints.SetAsLast();
        AddRows(m_manager.GetFriendsAbove(hasGap ? m_maxAboveFriendsAmount - below.Count : rowCount), controller);
        PassedRows = AddRows(below.Take(passed), controller);
        m_brannockRanking.SetAsLast();
        foreach (var (i, row) in FamilyRows.Index())
            row.SetData(new(initial + i, final + i, m_i18N.GetOrDefault(BrannockFamilyNamesLocalized[i], BRANNOCK_FAMILY_NAME)),
                isFinalPosition: false);
        // These rows skip the reward check, as the climb does not pass them.
        foreach (var coolKid in below.Skip(passed)) AddRow(coolKid);
    }

    /// <summary>Lets the family and the passed rows change places. The column stands still until <see cref="EndClimb"/>.</summary>
    public void BeginClimb()
    {
        // An active layout would put the nodes back in their places during the slide.
        Column.Enabled = false;
        var gap = Column.Spacing.Y;
        // Rows sink by the family's height and the family rises by the height of the rows, a gap
        // added for each. With a family of 90, a gap of 10 and two rows of 30, the rows go down
        // 100 and the family goes up 80.
        foreach (var row in PassedRows) Move(row.Node, -(m_brannockRanking.Rect!.Height + gap));
        Move(m_brannockRanking, PassedRows.Sum(row => row.Node.Rect!.Height + gap));
    }

    public void EndClimb()
    {
        // Finishes any slide still running, so that the nodes are at their targets before the
        // order changes.
        Loop.Use<Tweens>().Kill(this, complete: true);
        m_brannockRanking.SiblingIndex -= PassedRows.Count;
        foreach (var row in FamilyRows) row.IncreaseBrannockFamilyPosition(PassedRows.Count);
        // Turns each passed row's initial number into the final one that the manager worked out, 3
        // higher.
        foreach (var row in PassedRows) row.DecreaseKidsPosition(CoolKidsListManager.MAIN_CHARACTERS_COUNT);
        Column.Enabled = true;
    }

    /// <summary>
    /// Stops the slide where it is, without completing it.
    /// </summary>
    protected override void OnDisable() => Loop.Use<Tweens>().Kill(this);

    private void Move(Node node, float up) =>
        Tween.Anchored(node, node.Rect!.Position + new Vector2(0, up), CLIMB_SECONDS).With(Ease.InOutQuad).For(this);

    private void Clear()
    {
        // A climb that was cut short leaves the layout off. The family and the suspension points
        // are not in the list of rows, so they survive.
        Column.Enabled = true;
        foreach (var row in m_coolKidsRankingList) row.Node.Destroy();
        m_coolKidsRankingList.Clear();
    }

    private List<CoolKidsScreenRankingView> AddRows(IEnumerable<CoolKid> coolKids, CoolKidsScreenController controller)
    {
        List<CoolKidsScreenRankingView> added = [];
        foreach (var coolKid in coolKids)
        {
            added.Add(AddRow(coolKid));
            if (controller.VerifyCoolKidsReward(coolKid)) controller.SetRewardRanking(added[^1], coolKid);
        }
        return added;
    }

    private CoolKidsScreenRankingView AddRow(CoolKid coolKid)
    {
        var row = m_instantiator.CreateLayout<CoolKidsScreenRankingView>(ROW_LAYOUT, Node);
        row.SetData(coolKid, isFinalPosition: false);
        m_coolKidsRankingList.Add(row);
        return row;
    }
}
