namespace Brannock.Offers;

/// <summary>A wall of tasks that keeps what the player has earned there as a balance of its own. All answers come later.</summary>
public interface IOfferwallService
{
    /// <summary>As the analytics call it.</summary>
    string Provider { get; }
    bool IsConnected { get; }
    bool IsContentReady { get; }

    event Action? Dismissed;
    /// <summary>A video inside the wall has started (true), or has ended in any way.</summary>
    event Action<bool>? VideoPlaying;

    void Connect(Action onConnected, Action onFailure);
    void RequestContent(string placement, Action<string> onFailure);
    void ShowContent();
    void GetBalance(Action<int> onBalance, Action<string> onFailure);
    /// <param name="spendId">Asked again with the same id, it succeeds and takes nothing.</param>
    void Spend(string spendId, int amount, Action onSpent, Action<string> onFailure);
}
