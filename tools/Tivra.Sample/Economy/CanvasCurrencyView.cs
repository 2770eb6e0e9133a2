/*
 * Writes a currency's id and its amount, rounded down, into one label. Initialize shows the row
 * and fills in the text once, then every CurrencyChangedEvent of that currency writes it anew;
 * Cleanup hides the row and leaves the rest to the base.
 */
namespace Tivra.Tools.Common;

/// <summary>A line with the amount of one currency.</summary>
public class CanvasCurrencyView : CanvasView
{
    private ICurrency _currency = null!;
    private Label m_currencyText = null!;

    public virtual void Initialize(ICurrency currency, IDependencyContainer dependencyContainer)
    {
        Connect(dependencyContainer);
        _currency = currency;
        Node.Name = currency.staticDataId;
        Node.SetActive(true);
        UpdateText();
        Listen<CurrencyChangedEvent>(_ => UpdateText(), currency);
    }

    public override void Cleanup()
    {
        Node.SetActive(false);
        base.Cleanup();
    }

    protected virtual void UpdateText() =>
        m_currencyText.Text = $"{_currency.staticDataId}: {Amounts.Held(_currency.currencySavedData.amount)}";
}
