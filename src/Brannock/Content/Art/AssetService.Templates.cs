/*
 * Hands out the prefab templates for generators, plot point actors, cards, maps and offers. A
 * getter joins a folder constant and the caller's key into a path; Template adds the extension and
 * passes it to GetAssetAtPath in the same class. On a miss a getter returns null, tries a more
 * general template, or logs through Error or Warning, which give null as well. Callers have to
 * expect null even where there is a fallback, since that is looked up in the same way and can be
 * missing too.
 */
using System.Globalization;

namespace Brannock.Content;

public sealed partial class AssetService
{
    /// <summary>
    /// Constants may build on others declared further down. This one comes to
    /// "Prefabs/WorldMap/Bottom/RewardsPrefabs", so a change to WORLD_MAP moves it too.
    /// </summary>
    public const string UNLOCKED_AVATAR_PREFAB_PATH = $"{BOTTOM_WORLD_PATH}/RewardsPrefabs";
    public const string BOTTOM_WORLD_PATH = $"{WORLD_MAP}/Bottom";
    public const string PLOT_POINT_BACKGROUND_PATH = "PlotPoints/Backgrounds";

    private const string GENERATORS = "Generators";
    private const string GENERATOR_PLACEHOLDER = $"{GENERATORS}/generator_placeholder/Prefabs/generator_placeholder";
    private const string WORLD_MAP = "Prefabs/WorldMap";
    private const string OFFER_SCREEN = "Prefabs/Screens/SpecialOfferScreen";

    public SharedAsset<ObjectTemplate>? GetUIGeneratorPanelPrefab() => Template("Prefabs/GeneratorCanvas/generator_canvas_default");

    public SharedAsset<ObjectTemplate>? GetCollectorPanelPrefab() => Template("Prefabs/GeneratorCanvas/collector_canvas_default");

    /// <summary>
    /// The resource names both the folder and the file: "mill" gives
    /// "Generators/mill/Prefabs/mill". The placeholder stands in without a line in the log.
    /// </summary>
    public SharedAsset<ObjectTemplate>? GetGeneratorPrefab(string resource) =>
        Template($"{GENERATORS}/{resource}/Prefabs/{resource}") ?? Template(GENERATOR_PLACEHOLDER);

    /// <summary>The look at a level. Where it has none of its own, the one of the next lower level stays.</summary>
    public SharedAsset<ObjectTemplate>? GetGeneratorRendererPrefabByLevel(string resource, int level)
    {
        // The level is tried before the loop tests it: 2 looks for "_2", "_1" and "_0" and stops
        // at the first hit, while a negative level costs one lookup and then ends at the
        // placeholder.
        do
        {
            // Invariant formatting keeps the number in the file name independent of the user's
            // culture.
            var name = string.Create(CultureInfo.InvariantCulture, $"{GENERATORS}/{resource}/Prefabs/{resource}_{level}");
            if (Template(name) is { } template) return template;
        }
        while (--level >= 0);
        return Template(GENERATOR_PLACEHOLDER);
    }

    public SharedAsset<ObjectTemplate>? GetUnlockedAvatarPrefab(string resource) => Template($"{UNLOCKED_AVATAR_PREFAB_PATH}/{resource}");

    public SharedAsset<ObjectTemplate>? GetSkeletonParticle(string key) => Template($"Particles/Prefabs/Skeleton/{key}")
        ?? Warning<ObjectTemplate>($"Particle '{key}' not found!");

    public SharedAsset<ObjectTemplate>? GetPlotPointSkeletonActor(string actorKey) => Template($"{ACTORS}/{actorKey}/{actorKey}")
        ?? Warning<ObjectTemplate>($"Skeleton object from plot point actor with key equals to '{actorKey}' not found!");

    public SharedAsset<ObjectTemplate>? GetBasePlotPointActor() => Template($"{ACTORS}/plot_point_actor_base");

    /// <summary>The template for an actor's still picture. A picture without one of its own gets the common one.</summary>
    public SharedAsset<ObjectTemplate>? GetPlotPointStaticActor(string actorKey, string costume, string animation)
    {
        var key = $"{actorKey}.{costume}.{animation}";
        var path = $"{ACTORS}/{actorKey}/{costume}/{key}";
        // The order matters: an own template wins, then a picture without one gets the common
        // template. HasAsset needs the full path with folder and extension, which Template and
        // GetAssetAtPath add by themselves elsewhere; it is the same file that
        // GetPlotPointActorSprite loads. With neither, or without the common template, it ends in
        // the warning.
        return Template(path)
            ?? (assetManager.HasAsset($"{DYNAMIC_PATH}/{path}.png") ? GetBasePlotPointActor() : null)
            ?? Warning<ObjectTemplate>($"Static image from plot point actor with key equals to '{key}' not found!");
    }

    public SharedAsset<ObjectTemplate>? GetPlotPointBackground(string backgroundKey) =>
        Template($"{PLOT_POINT_BACKGROUND_PATH}/{backgroundKey}/{backgroundKey}")
        ?? Warning<ObjectTemplate>($"Plot point background with key equals to '{backgroundKey}' not found!");

    public SharedAsset<ObjectTemplate>? GetGachaView() => Template("Prefabs/Gacha/GachaView");

    public SharedAsset<ObjectTemplate>? GetCardView() => Template("Prefabs/Cards/CardView");

    public SharedAsset<ObjectTemplate>? GetSmallCardView() => GetCardView(CardViewType.Small);

    /// <summary>
    /// The enum member's name is part of the file name: Small gives "Prefabs/Cards/SmallCardView".
    /// Renaming a member means renaming its prefab.
    /// </summary>
    public SharedAsset<ObjectTemplate>? GetCardView(CardViewType cardViewType) => Template($"Prefabs/Cards/{cardViewType}CardView");

    public SharedAsset<ObjectTemplate>? GetCostumeView() => Template("Prefabs/Costumes/CostumeView");

    public SharedAsset<ObjectTemplate>? GetCoolKidsRewardRanking() => Template("Prefabs/Screens/CoolKidsScreen/CoolKidsRewardRanking");

    public SharedAsset<ObjectTemplate>? GetInfoContainer() => Template("Prefabs/Screens/UpgradeCharacterScreen/CharacterInfoContainerItem");

    /// <summary>
    /// An unknown map turns into the main game's without a line in the log, so a misspelt name
    /// shows up as the wrong map.
    /// </summary>
    public SharedAsset<ObjectTemplate>? GetWorldMap(string mapResource) =>
        Template($"{WORLD_MAP}/ContentMaps/{mapResource}") ?? Template($"{WORLD_MAP}/ContentMaps/world_map_main_game");

    public SharedAsset<ObjectTemplate>? GetBottomWorld(string resource) =>
        Template($"{BOTTOM_WORLD_PATH}/{resource}") ?? Template($"{BOTTOM_WORLD_PATH}/default_bottom");

    public SharedAsset<ObjectTemplate>? GetMapAnimationPrefab(string resource) => Template($"{WORLD_MAP}/MapAnimations/{resource}");

    /// <summary>
    /// The message spells out the full path by hand, so it has to change together with the lookup.
    /// </summary>
    public SharedAsset<ObjectTemplate>? GetVideoAdsCharacters(string name) => Template($"{WORLD_MAP}/WorldBottomPointers/{name}")
        ?? Warning<ObjectTemplate>($"Video ADs prefab not found in: '{DYNAMIC_PATH}/{WORLD_MAP}/WorldBottomPointers/{name}.prefab'");

    public SharedAsset<ObjectTemplate>? GetParticle(string resource) => Template($"particles/prefabs/{resource}");

    public SharedAsset<ObjectTemplate>? GetSpecialOfferButton() => Template($"{OFFER_SCREEN}/special_offer_default_button")
        ?? Warning<ObjectTemplate>(
            $"Special offer button in path: '{DYNAMIC_PATH}/{OFFER_SCREEN}/special_offer_default_button.prefab', not found!");

    public SharedAsset<ObjectTemplate>? GetSpecialOffer(string specialOfferResource) =>
        Template($"{OFFER_SCREEN}/special_offer_{specialOfferResource}") ?? Template($"{OFFER_SCREEN}/special_offer_default");

    public SharedAsset<ObjectTemplate>? GetCarouselItem() => Template("Prefabs/Screens/StoreScreen/SpecialOffers/BanerView");

    public SharedAsset<ObjectTemplate>? GetExplosionItem() =>
        Template("Prefabs/ExplosionItem") ?? Error<ObjectTemplate>("Explosion item object is null");

    /// <summary>
    /// Paths come here without extension: "x.prefab" would be looked up as "x.prefab.prefab".
    /// </summary>
    private SharedAsset<ObjectTemplate>? Template(string path) => GetAssetAtPath<ObjectTemplate>($"{path}.prefab");
}
