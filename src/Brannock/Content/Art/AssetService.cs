/*
 * Turns the names used in game data into paths of pictures and loads them through the asset
 * manager. Most getters pass a folder constant and a file name to Sprite, which adds ".png" and
 * calls GetAssetAtPath, where the common root folder is put in front. What follows a miss is
 * written as a chain of ??: another picture, a log line through Error or Warning, or plain null.
 * The service keeps no handles and caches nothing itself, so what a getter returns is the caller's
 * to dispose.
 */
using Brannock.App;
using Tivra;

namespace Brannock.Content;

/// <summary>
/// The one place that knows under which path each picture and template lies. Missing art is never an error: it is null, or
/// something else in its place, or a line in the log.
/// </summary>
public sealed partial class AssetService(IAssetManager assetManager)
{
    /// <summary>
    /// GetAssetAtPath puts this in front of its path. Code that asks the asset manager directly, as
    /// GetPlotPointStaticActor does with HasAsset, has to add it itself.
    /// </summary>
    public const string DYNAMIC_PATH = "Assets/Assets/Dynamic";
    public const string CURRENCIES_SPRITE_PATH = "Sprites/Currencies";
    public const string CURRENCY_ICON_SPRITE_PATH = "Sprites/CurrencyIcons";
    public const string GENERAL_SPRITE_PATH = "Sprites/General";
    public const string TUTORIAL_SPRITE_PATH = "Sprites/Tutorial";
    public const string GACHAS_SPRITE_PATH = "Sprites/Gachas";
    public const string SPECIAL_OFFER_ICON_PATH = "Sprites/SpecialOfferIcons";
    public const string UNLOCKED_AVATAR_SPRITE_PATH = "Sprites/Avatars";
    public const string LOCKED_AVATAR_SPRITE_PATH = "Sprites/AvatarsLocked";
    public const string MEMENTO_SPRITE_PATH = "Sprites/Mementos";
    public const string TITLE_SPRITE_PATH = "Sprites/UI/Titles";
    public const string HUD_SPRITE_PATH = "Sprites/UI/NewHUD";
    public const string BOTTOM_HUD_SPRITE_PATH = "Sprites/UI/NewHUD/BottomHUD";
    public const string BUTTONS_SPRITE_PATH = "Sprites/UI/Buttons";
    public const string BACKGROUND_SPRITE_PATH = "Sprites/UI/Backgrounds";
    public const string BASE_SPRITE_PATH = "Sprites/UI/Bases";
    public const string CARD_FRAME_SPRITE_PATH = "Sprites/UI/Cards";
    public const string DROPDOWN_SPRITE_PATH = "Sprites/UI/Dropdown";
    public const string GENERAL_ICONS_PATH = "Sprites/UI/Icons";
    public const string WORLD_UI_PATH = "Sprites/UI/WorldUI";
    public const string IN_GAME_LOADING = "Sprites/UI/InGameLoading";
    public const string LOADING_WHEEL_PATH = "Sprites/UI/Loading";
    public const string BONUS_VIDEO_AD = "Sprites/UI/BonusVideoAd";
    /// <summary>
    /// A file name without extension, not a folder like the constants above; GetGenericCurrencyIcon
    /// looks for it in GENERAL_ICONS_PATH.
    /// </summary>
    public const string GENERIC_CURRENCY = "icon_goal_card_generic";
    public const string SAVE_STATUS_ICON_PREFIX = "icon_save_";

    private const string ACTORS = "PlotPoints/Actors";

    /// <summary>The name under which a currency's art lies.</summary>
    public static string GetResourceFromCurrencyData(ICurrencyData currencyData) =>
        currencyData is IResourceData art ? art.resource : currencyData.id;

    /// <summary>
    /// Both Sprite and Template end here. The path starts below DYNAMIC_PATH and must carry its
    /// extension, as nothing is added after this point. A SharedAsset counts as a reference to its
    /// asset until it is disposed.
    /// </summary>
    public SharedAsset<T>? GetAssetAtPath<T>(string path) where T : class => assetManager.GetAsset<T>($"{DYNAMIC_PATH}/{path}");

    /// <summary>
    /// The right side of ?? runs only on a miss, so the message is neither built nor logged when
    /// the picture is there. Error gives null, which becomes the result.
    /// </summary>
    public SharedAsset<Sprite>? GetGachaIcon(string resource) => Sprite(GACHAS_SPRITE_PATH, resource)
        ?? Error<Sprite>($"[AssetService.GetGachaIcon]: The asset for the gacha '{resource}' was not found");

    /// <summary>
    /// A gacha "gold" has up to three pictures in one folder: "gold", "gold_lid" and "gold_bg". A
    /// missing lid is not logged.
    /// </summary>
    public SharedAsset<Sprite>? GetGachaLid(string resource) => Sprite(GACHAS_SPRITE_PATH, $"{resource}_lid");

    public SharedAsset<Sprite>? GetGachaBgIcon(string resource) => Sprite(GACHAS_SPRITE_PATH, $"{resource}_bg")
        ?? Warning<Sprite>($"[AssetService.GetGachaIcon]: The asset for the gacha '{resource}' was not found");

    public SharedAsset<Sprite>? GetRewardIcon(string resource) => Sprite(CURRENCIES_SPRITE_PATH, resource)
        ?? Error<Sprite>($"[AssetService.GetRewardIcon]: The asset for the reward '{resource}' was not found");

    /// <summary>
    /// Error stands in the middle of the chain on purpose of its null: the miss is logged, and then
    /// the search goes on to the blue button. Put last, it would be reached only when the blue one
    /// is missing too.
    /// </summary>
    public SharedAsset<Sprite>? GetButtonSprite(string resource) => Sprite(BUTTONS_SPRITE_PATH, $"button_{resource}")
        ?? Error<Sprite>($"[AssetService.GetButtonSprite]: The asset for the button '{resource}' was not found")
        ?? Sprite(BUTTONS_SPRITE_PATH, "button_blue");

    public SharedAsset<Sprite>? GetGenericCurrencyIcon() => Sprite(GENERAL_ICONS_PATH, GENERIC_CURRENCY);

    public SharedAsset<Sprite>? GetIcon(string resource) => Sprite(GENERAL_ICONS_PATH, resource)
        ?? Error<Sprite>($"[AssetService.GetIcon]: The asset for the icon '{resource}' was not found");

    public SharedAsset<Sprite>? GetGeneralSprite(string spriteName) => Sprite(GENERAL_SPRITE_PATH, spriteName);

    public SharedAsset<Sprite>? GetTutorialSprite(string resource) => Sprite(TUTORIAL_SPRITE_PATH, resource);

    /// <summary>
    /// The file name comes from GetResourceFromCurrencyData: the resource of data that implements
    /// IResourceData, otherwise the id. The lookup and the message must use the same name, or the
    /// log would point to the wrong file.
    /// </summary>
    public SharedAsset<Sprite>? GetCurrencySprite(ICurrencyData currencyData) =>
        Sprite(CURRENCIES_SPRITE_PATH, GetResourceFromCurrencyData(currencyData))
        ?? Error<Sprite>(
            $"[AssetService.GetCurrencySprite]: The asset for the currency '{GetResourceFromCurrencyData(currencyData)}' was not found");

    /// <summary>
    /// Gives the same picture as GetCurrencySprite, whose name therefore also stands in the log
    /// after a miss.
    /// </summary>
    public SharedAsset<Sprite>? GetUpgradeableCurrencySprite(ICurrencyData currencyData) => GetCurrencySprite(currencyData);

    public SharedAsset<Sprite>? GetSmallUpgradeableCurrencySprite(ICurrencyData currencyData) => GetCurrencySprite(currencyData);

    public SharedAsset<Sprite>? GetVipCollectorUISprite(string collectorData) => Sprite(CURRENCIES_SPRITE_PATH, collectorData)
        ?? Error<Sprite>($"[AssetService.GetVipCollectorUISprite]: The asset for the collector '{collectorData}' was not found");

    public SharedAsset<Sprite>? GetLoadingWheelSprite(string loadingWheelId) => Sprite(LOADING_WHEEL_PATH, loadingWheelId)
        ?? Error<Sprite>($"AssetService.GetLoadingWheelSprite: The asset for the loading wheel '{loadingWheelId}' was not found");

    /// <summary>
    /// "done" gives "icon_save_done" in the general icons folder, the same file as
    /// GetUiIcon("save_done").
    /// </summary>
    public SharedAsset<Sprite>? GetSaveStatusIcon(string sufix) => Sprite(GENERAL_ICONS_PATH, SAVE_STATUS_ICON_PREFIX + sufix);

    public SharedAsset<Sprite>? GetFrameRarity(string rarityId) => Sprite(CARD_FRAME_SPRITE_PATH, $"card_frame_{rarityId}");

    public SharedAsset<Sprite>? GetDropdownSprite(string resource) => Sprite(DROPDOWN_SPRITE_PATH, resource);

    public SharedAsset<Sprite>? GetDefaultCardFrame() => Sprite(CARD_FRAME_SPRITE_PATH, "store_frame_card_pack");

    public SharedAsset<Sprite>? GetCostumeIcon(string state) => Sprite(CARD_FRAME_SPRITE_PATH, $"costume_icon_{state}");

    public SharedAsset<Sprite>? GetFacebookFrameTheme() => Sprite(CARD_FRAME_SPRITE_PATH, "store_frame_idle_currency");

    public SharedAsset<Sprite>? GetUnlockedAvatar(string resource) => Sprite(UNLOCKED_AVATAR_SPRITE_PATH, resource);

    /// <summary>
    /// A character without a locked picture gets the common silhouette, without a log line.
    /// </summary>
    public SharedAsset<Sprite>? GetLockedAvatar(string resource) =>
        Sprite(LOCKED_AVATAR_SPRITE_PATH, resource) ?? Sprite(LOCKED_AVATAR_SPRITE_PATH, "character_silhouette");

    /// <summary>
    /// The default replaces only a null or empty name. A name that is given but has no picture
    /// gives null, not the default.
    /// </summary>
    public SharedAsset<Sprite>? GetInGameLoadingBackground(string? loadingBackgroundName) =>
        Sprite(IN_GAME_LOADING, string.IsNullOrEmpty(loadingBackgroundName) ? "ascension_background" : loadingBackgroundName);

    /// <summary>The file's name with its extension.</summary>
    public SharedAsset<Sprite>? GetInGameLoadingSprite(string fileName) => GetAssetAtPath<Sprite>($"{IN_GAME_LOADING}/{fileName}");

    public SharedAsset<Sprite>? GetBonusVideoAdIcon() => Sprite(BONUS_VIDEO_AD, "bonus_video_ad_icon");

    /// <summary>
    /// The actor key stands in the path twice, as folder and in the file name: "ann", "red" and
    /// "smile" give "PlotPoints/Actors/ann/red/ann.red.smile.png". GetPlotPointStaticActor relies
    /// on the same layout, so both must change together.
    /// </summary>
    public SharedAsset<Sprite>? GetPlotPointActorSprite(string actorKey, string costume, string animation) =>
        Sprite($"{ACTORS}/{actorKey}/{costume}", $"{actorKey}.{costume}.{animation}")
        ?? Warning<Sprite>($"Plot point actor sprite with key equals to '{actorKey}.{costume}.{animation}' not found!");

    /// <summary>
    /// Lies directly in the actor's folder, above those of the costumes, next to the template that
    /// GetPlotPointSkeletonActor loads.
    /// </summary>
    public SharedAsset<Sprite>? GetPlotPointActorDefaultSprite(string actorKey) => Sprite($"{ACTORS}/{actorKey}", actorKey)
        ?? Warning<Sprite>($"Sprite from plot point actor with key equals to '{actorKey}' not found!");

    public SharedAsset<Sprite>? GetMementoSprite(string resource) => Sprite(MEMENTO_SPRITE_PATH, resource);

    public SharedAsset<Sprite>? GetTitleBackground(string type) =>
        Sprite(TITLE_SPRITE_PATH, $"title_{type}") ?? Sprite(TITLE_SPRITE_PATH, "title_default");

    /// <summary>
    /// Uses the same "bottom_hud_" prefix as GetBottomHUDSprite but a folder one level higher, so
    /// the two find different files for one name.
    /// </summary>
    public SharedAsset<Sprite>? GetHUDSprite(string name) => Sprite(HUD_SPRITE_PATH, $"bottom_hud_{name}");

    public SharedAsset<Sprite>? GetBottomHUDSprite(string name) => Sprite(BOTTOM_HUD_SPRITE_PATH, $"bottom_hud_{name}");

    /// <summary>
    /// An unknown type gets the default background; GetBaseBackground, built alike, has no such
    /// fallback and gives null.
    /// </summary>
    public SharedAsset<Sprite>? GetItemContainerBackground(string type) =>
        Sprite(BACKGROUND_SPRITE_PATH, $"background_{type}") ?? Sprite(BACKGROUND_SPRITE_PATH, "background_default");

    public SharedAsset<Sprite>? GetBaseBackground(string type) => Sprite(BASE_SPRITE_PATH, $"base_{type}");

    public SharedAsset<Sprite>? GetStoreItemSprite(string storePackName) => Sprite("Sprites/UI/Store", storePackName);

    /// <summary>The Almanac's art, by its path within it.</summary>
    public SharedAsset<Sprite>? GetTechTreeSprite(string name) => Sprite("Sprites/UI/TechTree", name);

    /// <summary>
    /// Adds the "icon_" prefix, while GetIcon takes the whole file name and logs a miss.
    /// </summary>
    public SharedAsset<Sprite>? GetUiIcon(string iconName) => Sprite(GENERAL_ICONS_PATH, $"icon_{iconName}");

    /// <summary>
    /// The screen's name is joined to the folder's without a separator: "Store" gives
    /// "Sprites/UI/ScreenStore".
    /// </summary>
    public SharedAsset<Sprite>? GetScreenBackground(string screenName, string backgroundName) =>
        Sprite($"Sprites/UI/Screen{screenName}", backgroundName);

    /// <summary>
    /// Adds the extension, so names come without one. GetInGameLoadingSprite goes around this
    /// method because its file name already has it.
    /// </summary>
    private SharedAsset<Sprite>? Sprite(string folder, string name) => GetAssetAtPath<Sprite>($"{folder}/{name}.png");

    /// <summary>
    /// Returns a typed null so that it can stand as a link in a chain of ??, before a fallback or
    /// at the end. The class constraint is the one SharedAsset demands.
    /// </summary>
    private static SharedAsset<T>? Error<T>(string message) where T : class
    {
        Log.Error(message);
        return null;
    }

    /// <summary>
    /// Works like Error, for misses that are logged at the lower level.
    /// </summary>
    private static SharedAsset<T>? Warning<T>(string message) where T : class
    {
        Log.Warning(message);
        return null;
    }
}
