/*
 * Carries an economy between the game and a spreadsheet. DownloadSheet fetches the chosen tab as
 * CSV in a coroutine, and Import parses it, writes its rows to the currencies and starts its
 * stage. SaveToClipboard goes the other way and writes the current state as text for a new tab.
 */
using System.Collections;
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Debug;

public sealed partial class DebugOptions
{
    /// <summary>The tab of the snapshot document that is imported.</summary>
    [Option(CUSTOM_SNAPSHOT)]
    public string SheetSnapshot { get; set => field = ToId(value); } = "s004";

    [Option(CUSTOM_SNAPSHOT, Needs = typeof(IContent))]
    public void LoadSheetSnapshot() => Coroutiner.DoCoroutine(DownloadSheet());

    [Option(CUSTOM_SNAPSHOT, Needs = typeof(IContent))]
    public void SaveToClipboard()
    {
        var text = EconomySheet.Of(Content, Currencies).Write();
        CopyToClipboard(text);
        Log.Info($"Snapshot saved to clipboard! Open Snapshot [dev] sheet and paste it on a new tab!\n{text}");
    }

    private IEnumerator DownloadSheet()
    {
        var settings = Skelmir.SkelmirSDKSettings;
        var document = $"{settings.SheetEndPoint}/spreadsheets/d/{settings.SnapshotSheetId}";
        // The tab name is escaped because it becomes part of the query. The request is disposed
        // when the iterator ends, so it stays usable across the yield.
        using var request = Get<Request>().Get(new($"{document}/gviz/tq?tqx=out:csv&sheet={Uri.EscapeDataString(SheetSnapshot)}"));
        request.Send();
        yield return request;
        if (request.DataAsText is { } text) Import(text);
        else Log.Error($"[DebugOptions.LoadSheetSnapshot] The sheet could not be fetched: {request.FailMessage.Truncate(200)}");
    }

    private void Import(string text)
    {
        Log.Info(text);
        if (EconomySheet.Read(text) is not { } sheet)
        {
            Log.Error("[DebugOptions.LoadSheetSnapshot] The sheet has no stage row below its header");
            return;
        }
        // Like the parsing above, this check comes before the first write, so a rejected sheet
        // leaves the player's data as it was.
        if (!CheckStage(sheet.StageNumber, nameof(LoadSheetSnapshot))) return;
        foreach (var row in sheet.Rows) SetCurrency(row);
        // Follows the rows because it serializes what they changed, and because it unlocks cards
        // of earlier stages, whose availability SetCurrency only preserves.
        MoveToStage(sheet.StageNumber);
        StartStage();
    }

    /// <summary>Writes the records past the events: nothing was earned, so no goal moves and nothing is celebrated.</summary>
    private void SetCurrency(EconomySheet.Row row)
    {
        var currency = Currencies.GetCurrency(row.CurrencyId);
        if (currency is not IUpgradeableCurrency card)
        {
            // An unknown ID gives null and is skipped. An amount of 0 leaves the present balance
            // alone.
            if (row.Amount > 0) currency?.currencySavedData.SetAmount(row.Amount);
            return;
        }
        // A reset would also take the card out of the baskets
        var wasAvailable = card.available;
        card.upgradeableSavedData.Reset();
        card.unlockableSavedData.SetAvailability(wasAvailable);
        // A row with neither a level nor an amount leaves the card reset. Below, card.level counts
        // from 0 and the row from 1, so Level 4 upgrades a card at 0 three times, unless it
        // reaches its maximum first.
        if (row.Level >= 1 || row.Amount >= 1) card.currencySavedData.SetAmount(row.Amount);
        while (card.level + 1 < row.Level && !card.isMaxLevel) card.upgradeableSavedData.Upgrade();
    }
}
