/*
 * Carries what one reward shows and does: the data holds texts or keys, a currency and an amount,
 * and the controller turns them into display strings and an icon whenever RewardScreen reads a
 * property.
 */
using Brannock.App;
using Brannock.Content;
using Tivra;

namespace Brannock.Ui;

/// <param name="localizeText">Title, description and button text are keys.</param>
public sealed class RewardScreenData(
    Action? onConfirmCallback, string titleKey, string descriptionKey, ICurrencyData currencyData, double currencyAmount,
    string confirmTextKey = "", bool localizeText = true)
{
    public Action? OnConfirmCallback => onConfirmCallback;
    public string TitleKey => titleKey;
    public string DescriptionKey => descriptionKey;
    public string ConfirmTextKey => confirmTextKey;
    public ICurrencyData CurrencyData => currencyData;
    public double CurrencyAmount => currencyAmount;
    public bool LocalizeText => localizeText;
}

public sealed class RewardScreenController(RewardScreenData data, I18NBrannock i18n, AssetService assetService) : IScreenController
{
    public string TitleText => GetText(data.TitleKey);
    public string DescriptionText => GetText(data.DescriptionKey);
    /// <summary>
    /// The fallback is looked up even when LocalizeText is false, so a caller with ready-made texts
    /// can leave out the one for the button.
    /// </summary>
    public string ConfirmButtonText =>
        string.IsNullOrEmpty(data.ConfirmTextKey) ? i18n.Get("button.confirm") : GetText(data.ConfirmTextKey);
    public string CurrencyAmount => data.CurrencyAmount.ToDisplayableStringFloor();
    public Sprite? RewardIcon => assetService.GetCurrencySprite(data.CurrencyData);
    public Action? OnConfirmCallback => data.OnConfirmCallback;

    /// <summary>
    /// With LocalizeText false the key is itself the text: "Bonus" comes back as "Bonus", without a
    /// lookup.
    /// </summary>
    private string GetText(string key) => data.LocalizeText ? i18n.Get(key) : key;

    public sealed class Factory : Factory<RewardScreenData, RewardScreenController>;
}
