/*
 * Empties the cache directory during loading if the player's data marks this device's cache as
 * invalid, and then sends a player update. Load doesn't wait for the answer, whose callbacks only
 * write to the log. Neither a cache that can't be cleared nor a refused update makes the step
 * fail.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Skelmir.SDK;

namespace Brannock.Startup;

/// <summary>Empties the cache when the backend says that this device's is spoilt.</summary>
public sealed class CheckClearCacheLoadingOperation : LoadingOperation
{
    [Inject] private ICacheManager m_cacheManager = null!;
    [Inject] private SkelmirSDK m_skelmir = null!;

    public override string DisplayMessage => Text("loading_operation.check_invalid_cache", "06 CTLO - Losses Cut and Crease");
    public override string FailTitle => Text("loading_operation.check_invalid_cache_failed.title", "Checking if should Clear Cache Failed");
    public override string FailDescription => FailTitle;
    public override bool HasTimeout => false;

    public override IEnumerator Load(LoadingArguments args)
    {
        // Without a player the pattern doesn't match, and the cache stays as it is.
        if (m_skelmir.Player.Player is { DeviceCacheInvalid: true } player)
        {
            // The update goes out only after the cache was cleared; otherwise there is just a
            // warning.
            if (m_cacheManager.TryClearDirectory(""))
                m_skelmir.Player.UpdatePlayer(
                    player.CreationDate, player.LastSaveGame, null, player.Language, player.IsLocalPersistenceOutdated, player.IsFTUE,
                    _ => Log.Warning("Update Player on CheckClearCacheLoadingOperation was successful! "),
                    error => Log.Warning($"Failed to Update Player! Error message: {error.Summary}"));
            else Log.Warning("Directory not found, moving to next operation!");
        }
        Succeed();
        // The only yield in the method, which needs one to compile as an iterator.
        yield break;
    }
}
