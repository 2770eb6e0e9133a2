using Brannock.App;
using Brannock.Cards;
using Brannock.Currencies;
using Tivra;

namespace Brannock.Store;

/// <summary>Sells for Sunbeams the outfits that are not found yet, and the neighbours that were missed in earlier chapters.</summary>
public sealed class AscensionShelf(IContent content, IStaticDataManager staticDataManager, ISettingsReader settings)
{
    private const int NOWHERE = -1;

    private string[] StageIds => ((ContentData)content.contentData).stageIds;

    private HashSet<string>[] GiftsByStage => field ??= Array.ConvertAll(StageIds, GetGoalGifts);

    public bool IsOnSale(IUpgradeableCurrency card) => IsOnSale(card, content.currentStageIndex);

    /// <summary>The place of the first stage, from the present one on, whose goals give an available card or whose shelf has it.</summary>
    /// <returns>-1 if none does.</returns>
    public int FindStage(IUpgradeableCurrency card)
    {
        for (var stage = content.currentStageIndex; stage < StageIds.Length; stage++)
            if (GiftsByStage[stage].Contains(card.staticDataId) || IsOnSale(card, stage)) return stage;
        return NOWHERE;
    }

    private bool IsOnSale(IUpgradeableCurrency card, int stage) =>
        card is { obtained: false, currencyData: CorvaneUpgradeableCurrencyData { ascensionCurrencyValue: > 0 } data }
        && IsOpen(stage) && (card.IsCostume() ? card.available : IsMissed(data, stage));

    /// <summary>Without the tech tree nothing else takes Sunbeams, so every store of the main game has the shelf then.</summary>
    private bool IsOpen(int stage) =>
        staticDataManager.FindStore(StageIds[stage])?.SellsForAscensionCurrency == true || content.IsMainGame() && !settings.IsTechTreeEnabled();

    /// <summary>The stage that unlocks the neighbour is over, and so is the first one whose goals give the card, if any does.</summary>
    private bool IsMissed(CorvaneUpgradeableCurrencyData card, int stage) =>
        card.GetAvailableAtStage() <= stage && Array.FindIndex(GiftsByStage, gifts => gifts.Contains(card.id)) < stage;

    private HashSet<string> GetGoalGifts(string stageId)
    {
        var goalIds = staticDataManager.GetData<IStageData>(stageId)?.goalDataSequences.SelectMany(static s => s.goalIds) ?? [];
        var rewardIds = staticDataManager.GetDataForIds<IGoalData>([.. goalIds]).Select(static goal => goal.rewardId);
        return [.. staticDataManager.GetDataForIds<IRewardData>([.. rewardIds]).OfType<CurrencyRewardData>()
            .Select(static r => r.currencyId)];
    }
}
