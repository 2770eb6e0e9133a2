/*
 * Works out where the family stands on the Board and which entries surround it, and counts new
 * friends through game events. A showing runs in order: SetFinalPosition fixes the rank after the
 * climb, GetFriendsAbove and GetFriendsBelow cut the entries around it, and SaveNewPosition makes
 * it the next starting rank. The friend counts live in the saved record, the rank in the
 * preferences.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Progression;

/// <summary>Counts a friend for every business and regular bought in the main game. Made anew for each content that is loaded.</summary>
public sealed class CoolKidsListManager : ICoolKidsListManager
{
    /// <summary>
    /// The family fills this many ranks, so an entry it passes drops by 3.
    /// </summary>
    public const int MAIN_CHARACTERS_COUNT = 3;
    public const string COOL_KIDS_LIST_POSITION_KEY = "ckl_player_position";

    private readonly IPrefsManager m_prefsManager;

    public CoolKidsListManager(ILoaderService loaderService, IDependencyContainer container, IPrefsManager prefsManager)
    {
        m_prefsManager = prefsManager;
        CoolKidsList = loaderService.LoadAllEntitiesOfType<ICoolKidsList, ICoolKidsListData>().FirstOrDefault();
        if (CoolKidsList is null) Log.Error("[CoolKidsListManager.CoolKidsListManager] No CoolKidsList Found!");
        else if (container.Resolve<IContent>().IsMainGame())
            CountFriends(container.Resolve<IEventManager>(), CoolKidsList.CoolKidsListSavedData);
    }

    public ICoolKidsList? CoolKidsList { get; }
    public int BrannockFinalPosition { get; private set; }

    /// <summary>
    /// Empty without a list, so the queries below return no rows instead of failing.
    /// </summary>
    private CoolKidData[] Entries => CoolKidsList?.CoolKidsListData.CoolKidsList ?? [];

    /// <summary>
    /// Rolls anew on each call, so call it once per showing, before the entries are fetched. Rank 1
    /// is the limit.
    /// </summary>
    public void SetFinalPosition() => BrannockFinalPosition = Math.Max(1, GetInitialPosition() - RandomSeed.dice.Next(1, 3));

    public void SaveNewPosition() => m_prefsManager.Set(COOL_KIDS_LIST_POSITION_KEY, BrannockFinalPosition);

    public int GetInitialPosition()
    {
        var saved = m_prefsManager.Get(COOL_KIDS_LIST_POSITION_KEY, 0);
        // A saved rank wins over the friend counts. The cap, one below the last entry, keeps it
        // valid when the list has become shorter.
        if (saved > 0) return Math.Min(saved, Entries.Length + 1);
        var record = CoolKidsList?.CoolKidsListSavedData;
        // Friends of the current stage are left out, which gives the rank held before they were
        // won.
        return GetIndexByFriendsAmount(record is null ? 0 : (int)(record.FriendsTotalAmount - record.FriendsStageAmount)) + 1;
    }

    /// <summary>How many entries have more friends than that.</summary>
    public int GetIndexByFriendsAmount(int friendsAmount)
    {
        if (CoolKidsList is null) Log.Error("[CoolKidsListManager.GetIndexByFriendsAmount] No CoolKidsList can't be null!");
        // The comparison is strict, so a tie puts the family first: against 100, 50 and 20
        // friends, a family with 50 gets index 1.
        return Entries.Count(entry => entry.FriendsAmount > friendsAmount);
    }

    public List<CoolKid> GetTopFriends(int range) => [.. Entries.Take(range).Select(Unmoved)];

    public List<CoolKid> GetFriendsAbove(int range) => [.. Entries.Take(BrannockFinalPosition - 1).TakeLast(range).Select(Unmoved)];

    public List<CoolKid> GetFriendsBelow(int range)
    {
        var initial = GetInitialPosition();
        // Select comes before Skip so that Below gets the index in the whole list. From rank 10 to
        // 8, entries 8 and 9 start with their own numbers and end as 11 and 12, while entry 10
        // reads 13 throughout.
        return [.. Entries.Select(Below).Skip(BrannockFinalPosition - 1).Take(range)];

        CoolKid Below(CoolKidData entry, int index)
        {
            var pushedDown = entry.Position + MAIN_CHARACTERS_COUNT;
            return new(index < initial - 1 ? entry.Position : pushedDown, pushedDown, entry.Name, entry.rewardId);
        }
    }

    private static CoolKid Unmoved(CoolKidData entry) => new(entry.Position, entry.Position, entry.Name, entry.rewardId);

    private static void CountFriends(IEventManager eventManager, ICoolKidsListSavedData record)
    {
        eventManager.Subscribe<IncrementGeneratorUnitPlayerEvent>(added => record.AddFriendsStageAmount(added.value));
        eventManager.Subscribe<BuyGeneratorPlayerEvent>(_ => record.AddFriendsStageAmount(1));
        eventManager.Subscribe<NewStagePlayerEvent>(_ => record.ResetFriendsStageAmount());
    }
}
