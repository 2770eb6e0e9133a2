using Tivra;

namespace Brannock.Store;

/// <summary>What is sold while a stage is played.</summary>
public interface IStoreData : IStaticData
{
    /// <summary>The free basket; empty for none.</summary>
    string TimedRewardId { get; }
    /// <summary>The free basket costs one Pearl for each of these that is begun and not waited for.</summary>
    int TimedRewardSecondsPerPearl { get; }
    IReadOnlyList<StoreGachaData> Gachas { get; }
    /// <summary>Null when no single cards are sold.</summary>
    StoreCardsData? Cards { get; }
    bool SellsForAscensionCurrency { get; }
    IReadOnlyList<StoreProductBundleData> HardCurrencyBundles { get; }
    IReadOnlyList<StoreBundleData> SoftCurrencyBundles { get; }
    IReadOnlyList<StoreBundleData> TimeSkips { get; }
    bool SellsSubscription { get; }
}

public class StoreData() : StaticData(""), IStoreData
{
    [Names<ITimedRewardData>, Optional] protected string _timedRewardId = "";
    [Above(0)] protected int _timedRewardSecondsPerPearl = 1200;
    protected StoreGachaData[] _gachas = [];
    protected StoreCardsData? _cards;
    protected bool _sellsForAscensionCurrency;
    protected StoreProductBundleData[] _hardCurrencyBundles = [];
    protected StoreBundleData[] _softCurrencyBundles = [];
    protected StoreBundleData[] _timeSkips = [];
    protected bool _sellsSubscription;

    public string TimedRewardId => _timedRewardId;
    public int TimedRewardSecondsPerPearl => _timedRewardSecondsPerPearl;
    public IReadOnlyList<StoreGachaData> Gachas => _gachas;
    public StoreCardsData? Cards => _cards;
    public bool SellsForAscensionCurrency => _sellsForAscensionCurrency;
    public IReadOnlyList<StoreProductBundleData> HardCurrencyBundles => _hardCurrencyBundles;
    public IReadOnlyList<StoreBundleData> SoftCurrencyBundles => _softCurrencyBundles;
    public IReadOnlyList<StoreBundleData> TimeSkips => _timeSkips;
    public bool SellsSubscription => _sellsSubscription;
}
