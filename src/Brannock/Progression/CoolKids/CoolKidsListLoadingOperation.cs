/*
 * Raises the saved friend total to the count kept in the preferences when that count is higher. It
 * adds only the difference, so running it again changes nothing. With no list or record it still
 * succeeds.
 */
using System.Collections;
using Brannock.App;

namespace Brannock.Progression;

/// <summary>Takes over a count of friends that an older save keeps among its preferences.</summary>
public sealed class CoolKidsListLoadingOperation : LoadingOperation
{
    public const string TOTAL_FRIENDS_KEY = $"total_friends_{ContentIdentity.MAIN_GAME_CONTENT_ID}";
    private const string FAILED = "Checking Friends Amount Failed";

    [Inject] private IPrefsManager m_prefsManager = null!;
    [Inject] private ICoolKidsListManager m_coolKidsListManager = null!;

    public override string DisplayMessage => Text("loading_operation.cool_kids_list", "Eating breakfast at the club");
    public override string FailTitle => FAILED;
    public override string FailDescription => FAILED;

    public override IEnumerator Load(LoadingArguments args)
    {
        var stored = m_prefsManager.Get(TOTAL_FRIENDS_KEY, 0L);
        // With 50 in the preferences and 20 in the record, 30 are added to both counts. The total
        // less the stage count stays as it was, and so does a starting rank worked out from it.
        if (m_coolKidsListManager.CoolKidsList?.CoolKidsListSavedData is { } record && record.FriendsTotalAmount < stored)
            record.AddFriendsStageAmount(stored - record.FriendsTotalAmount);
        Succeed();
        yield break;
    }
}
