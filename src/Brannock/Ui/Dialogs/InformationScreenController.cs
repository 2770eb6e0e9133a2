/*
 * Pairs the raw data of a page with a controller that turns its keys into texts, and its picture
 * name into a sprite, at the moment the screen reads them.
 */
using Brannock.Content;

namespace Brannock.Ui;

/// <param name="resource">The name of a picture for lessons; it may be empty.</param>
public sealed class InformationScreenData(Action? onContinueCallback, string title, string resource, string description)
{
    public Action? OnContinueCallback => onContinueCallback;
    public string Title => title;
    public string Resource => resource;
    public string Description => description;
}

public sealed class InformationScreenController(InformationScreenData data, I18NBrannock i18n, AssetService assetService)
    : IScreenController
{
    public string TitleText => i18n.Get(data.Title);
    public string DescriptionText => i18n.Get(data.Description);
    /// <summary>
    /// A null or empty name skips the asset lookup and gives null, on which InformationScreen
    /// switches its picture off.
    /// </summary>
    public Sprite? DescriptionImageSprite => string.IsNullOrEmpty(data.Resource) ? null : assetService.GetTutorialSprite(data.Resource);
    public Action? OnContinueCallback => data.OnContinueCallback;

    public sealed class Factory : Factory<InformationScreenData, InformationScreenController>;
}
