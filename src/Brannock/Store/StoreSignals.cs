using Tivra;

namespace Brannock.Store;

public sealed record OnCardRefreshButtonUsedSignal;

public sealed record OnStoreItemCardBoughtSignal(string CurrencyId);

public sealed record OnStoreItemGachaBoughtSignal(string GachaType, IGachaReward Gacha, CurrencyAmount[] Rewards);

public sealed record OnStoreItemTimeSkipBoughtSignal(IContent Content, string TimeSkipType, long TimeSkipSeconds);

public sealed record OnStoreItemCurrencyBoughtSignal(string CurrencyId, double Amount);
