using Brannock.Ui;
using Tivra;

namespace Brannock.Store;

/// <summary>One basket that is paid and given already.</summary>
/// <param name="gachaResource">Names its art.</param>
/// <param name="reward">What it was drawn from; without one there is neither a second draw nor a dessert.</param>
public sealed class GachaScreenController(
    string gachaResource, CurrencyAmount[] currenciesGiven, IReward? reward = null, bool canReroll = false)
    : IScreenController
{
    private Action? m_finishCallback;

    public string GachaResource => gachaResource;
    public string TitleKey { get; init; } = $"gacha.{gachaResource}.name";
    public IReward? Reward => reward;

    /// <summary>The draw that stands.</summary>
    public CurrencyAmount[] CurrenciesGiven { get; private set; } =
        currenciesGiven.Length > 0 ? currenciesGiven : throw new ArgumentException("A basket can't be empty", nameof(currenciesGiven));

    public bool CanReroll { get; private set; } = canReroll;

    /// <summary>What a video has added.</summary>
    public CurrencyAmount? ExtraReward { get; set; }

    public IEnumerable<CurrencyAmount> Total => ExtraReward is { } extra ? CurrenciesGiven.Append(extra) : CurrenciesGiven;

    /// <summary>Runs once, when the player is done with the screen.</summary>
    public void SetFinishCallback(Action? callback) => m_finishCallback = callback;

    public void SetSecondDraw(CurrencyAmount[] amounts) => (CurrenciesGiven, CanReroll) = (amounts, false);

    public void Finish() => Interlocked.Exchange(ref m_finishCallback, null)?.Invoke();
}
