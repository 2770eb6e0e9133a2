/*
 * Carries the offer from whoever opens the trade screen to the screen: TradeScreenData holds the
 * values, and the controller exposes them read-only.
 */
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>
/// A null callback means that the answer has nothing to run; a cost or multiplier below 1 hides the
/// premium button.
/// </summary>
public sealed record TradeScreenData(
    Action? OnCancelCallback, Action? OnTradeCallback, Action? OnPremiumCallback, int HardCurrencyCost, int Multiplier, CorvaneTrade Trade);

public sealed class TradeScreenController(TradeScreenData data) : IScreenController
{
    public sealed class Factory : Factory<TradeScreenData, TradeScreenController>;

    public CorvaneTrade Trade => data.Trade;
    public int HardCurrencyCost => data.HardCurrencyCost;
    public int Multiplier => data.Multiplier;
    public Action? OnCancelCallback => data.OnCancelCallback;
    public Action? OnTradeCallback => data.OnTradeCallback;
    public Action? OnPremiumCallback => data.OnPremiumCallback;
}
