using Brannock.Ui;
using Tivra;

namespace Brannock.Offers;

/// <param name="Cost">In hard currency; 0 or less asks for a video instead.</param>
public sealed record MultiplyRewardScreenController(
    string TitleKey, CurrencyAmount Reward, string PlacementId, float Multiplier, Action? OnCollectRewards, int Cost) : IScreenController
{
    /// <summary>At least 1.</summary>
    public float Multiplier { get; } = Math.Max(1, Multiplier);
    public double MultipliedAmount => Reward.currencyAmount * Multiplier;
    /// <summary>Set by the screen, so that no second answer pays again.</summary>
    public bool IsCollected { get; set; }
}
