/*
 * Keeps two friend counts, one for the current stage and one for all time, and saves after each
 * change. Additions raise both and a stage reset clears only the first, so total less stage gives
 * the friends held before the stage. CoolKidsListManager derives a starting rank from that
 * difference.
 */
using Tivra;

namespace Brannock.Progression;

public interface ICoolKidsListSavedData : ISavedData
{
    /// <summary>Friends won since the stage began or the Board was last closed.</summary>
    double FriendsStageAmount { get; }
    double FriendsTotalAmount { get; }
    /// <summary>Adds to both counts.</summary>
    void AddFriendsStageAmount(double amount);
    void ResetFriendsStageAmount();
}

public class CoolKidsListsListSavedData : BaseSavedData, ICoolKidsListSavedData
{
    protected double m_friendsStageAmount;
    protected double m_friendsTotalAmount;

    public CoolKidsListsListSavedData() { }

    public CoolKidsListsListSavedData(string savedId, IDependencyContainer container) : base(savedId, container) { }

    public double FriendsStageAmount => m_friendsStageAmount;
    public double FriendsTotalAmount => m_friendsTotalAmount;

    public void AddFriendsStageAmount(double amount) => Store(m_friendsStageAmount + amount, m_friendsTotalAmount + amount);

    /// <summary>
    /// With 7 of 42 friends won in this stage, the difference is 35; after the reset it is 42, so
    /// those 7 now count towards the rank.
    /// </summary>
    public void ResetFriendsStageAmount() => Store(0, m_friendsTotalAmount);

    public override void Reset() => Store(0, 0);

    protected override bool Deserialize(out ISavedData loaded) => Read<CoolKidsListsListSavedData>(
        out loaded, stored => (m_friendsStageAmount, m_friendsTotalAmount) = (stored.m_friendsStageAmount, stored.m_friendsTotalAmount));

    /// <summary>
    /// Sets both counts before the one Save, so a save never holds a new count beside an old one.
    /// </summary>
    private void Store(double stageAmount, double totalAmount)
    {
        (m_friendsStageAmount, m_friendsTotalAmount) = (stageAmount, totalAmount);
        Save();
    }
}
