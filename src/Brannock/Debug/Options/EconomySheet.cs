using System.Globalization;
using System.Text;
using Tivra;

namespace Brannock.Debug;

/// <summary>A player's stage and balances as a table with the columns id, level and amount.</summary>
public sealed record EconomySheet(int StageNumber, EconomySheet.Row[] Rows)
{
    /// <param name="Level">Of a card as the player sees it, 0 for one that is not obtained and for other currencies.</param>
    public sealed record Row(string CurrencyId, int Level, double Amount);

    /// <summary>The cards come first.</summary>
    public static EconomySheet Of(IContent content, ICurrencyManager currencies) => new(content.currentStageIndex + 1,
    [
        .. currencies.GetAllCurrencies().OrderBy(static currency => currency is not IUpgradeableCurrency)
            .Select(static currency => new Row(currency.staticDataId, LevelOf(currency), currency.Get())),
    ]);

    /// <summary>Reads the lines below the header, with commas or tabs between the fields. Null without a stage row.</summary>
    public static EconomySheet? Read(string text)
    {
        string[][] lines = [.. text.Replace("\"", "", StringComparison.Ordinal).Split('\n').Select(static line => line.Split(',', '\t'))];
        if (lines is not [_, [_, var stage, _, ..], .. var rest]) return null;
        var rows = rest.Where(static fields => fields.Length >= 3)
            .Select(static fields => new Row(fields[0].Trim(), ReadWhole(fields[1]), ReadAmount(fields[2]) ?? 0));
        return new(ReadWhole(stage), [.. rows]);
    }

    /// <summary>Null for what no balance can be.</summary>
    public static double? ReadAmount(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var amount) && double.IsFinite(amount) && amount >= 0
            ? amount
            : null;

    /// <summary>With tabs and without a header, to be pasted below one.</summary>
    public string Write()
    {
        var text = new StringBuilder().Append(CultureInfo.InvariantCulture, $"stage\t{StageNumber}\t0\n");
        foreach (var row in Rows) text.Append(CultureInfo.InvariantCulture, $"{row.CurrencyId}\t{row.Level}\t{row.Amount}\n");
        return text.ToString();
    }

    private static int LevelOf(ICurrency currency) => currency is IUpgradeableCurrency card ? card.level + (card.obtained ? 1 : 0) : 0;

    private static int ReadWhole(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
