/*
 * Calls the template getters of AssetService by reflection, with arguments drawn from the game's
 * own data and stories, and checks that a loaded package has the layout behind each result.
 * Getters of sprites without parameters are checked for a result as well. ArgumentsByGetter
 * supplies the calls by method name, so a new template getter with parameters needs an entry
 * there. One quiet GameHouse is started for the test and provides the services.
 */
using Brannock.App;
using Brannock.Cards;
using Brannock.Content;
using Brannock.Engine;
using Brannock.Story;
using Brannock.Tests.App;
using Brannock.World;
using Tivra;
using Tivra.PlotPoint;

namespace Brannock.Tests.Content;

/// <summary>The catalogue against the packages that the game really loads.</summary>
public sealed class TemplateTests : IDisposable
{
    private readonly GameHouse _house = new GameHouse { IsQuiet = true }.Start();

    public void Dispose() => _house.Dispose();

    [Fact]
    public void Every_getter_of_a_template_finds_one_and_so_does_every_getter_of_a_fixed_picture()
    {
        var (assets, resources, arguments) = (_house.Get<AssetService>(), _house.Get<IResources>(), ArgumentsByGetter());
        foreach (var getter in typeof(AssetService).GetMethods())
        {
            var (isTemplate, isFixed) = (getter.ReturnType == typeof(SharedAsset<ObjectTemplate>), getter.GetParameters().Length == 0);
            if (isFixed && getter.ReturnType == typeof(SharedAsset<Sprite>))
                Assert.True(getter.Invoke(assets, []) is not null, getter.Name);
            if (!isTemplate) continue;
            // A getter without parameters gets one call with no arguments. For the others the
            // dictionary throws when the name is missing, so a getter can't be left out unnoticed.
            var calls = isFixed ? [[]] : arguments[getter.Name];
            // If the data yielded no arguments, the loop below would check nothing and still pass.
            Assert.NotEmpty(calls);
            foreach (var call in calls)
            {
                // Invoke returns a plain object, so it is cast to SharedAsset first, and the
                // assignment then converts that to the template.
                ObjectTemplate? template = (SharedAsset<ObjectTemplate>?)getter.Invoke(assets, call);
                Assert.True(template is not null && resources.HasLayout(template.Layout), $"{getter.Name}({string.Join(", ", call)})");
                // Holds both ways: "unknown" as the first argument must give the placeholder, and
                // real data must never fall back to it.
                Assert.Equal(call is ["unknown", ..], template.Layout.Contains("placeholder", StringComparison.Ordinal));
            }
        }
    }

    /// <summary>What the game's data and stories can ask for; "unknown" asks for the placeholder.</summary>
    private Dictionary<string, object[][]> ArgumentsByGetter()
    {
        var cards = _house.Get<ICurrencyManager>().GetAllCurrencies<IUpgradeableCurrency>();
        // A resource has the form "name.part"; a[0] and a[1] below are its two sides. Currencies
        // without a resource give null and are dropped by OfType.
        string[][] actors = [.. cards.Select(static c => c.GetCharacterPlotPointResource()?.Split('.')).OfType<string[]>()];
        var businesses = _house.Get<IStaticDataManager>().GetAllData<IGeneratorData>().Cast<CorvaneGeneratorData>().ToArray();
        // Takes names whose last three characters are "_e" and one more: "abc_e1.x" becomes
        // "character_card_abc_e1.x", while "abc_f1.x" is left out.
        var family = actors.Where(static a => a[0] is [.., '_', 'e', _]).Select(static a => $"character_card_{a[0]}.{a[1]}");
        // Levels run from 0 to maxLevel inclusive, hence the + 1: a maxLevel of 3 gives four calls
        // for that business. "unknown" is added where a getter has a placeholder to offer.
        return new()
        {
            [nameof(AssetService.GetGeneratorPrefab)] = Each([.. businesses.Select(static b => b.resource), "unknown"]),
            [nameof(AssetService.GetGeneratorRendererPrefabByLevel)] =
                [.. businesses.Select(CardOf).SelectMany(static card => Enumerable.Range(0, card.maxLevel + 1)
                    .Select(level => new object[] { AssetService.GetResourceFromCurrencyData(card.currencyData), level })), ["unknown", 0]],
            [nameof(AssetService.GetUnlockedAvatarPrefab)] = Each(family),
            [nameof(AssetService.GetPlotPointSkeletonActor)] = Each(actors.Select(static a => a[0])),
            [nameof(AssetService.GetPlotPointStaticActor)] = [.. actors.Select(static a => new object[] { a[0], a[1], "neutral" })],
            [nameof(AssetService.GetPlotPointBackground)] = Each(Backgrounds()),
            [nameof(AssetService.GetCardView)] = [.. Enum.GetValues<CardViewType>().Select(static size => new object[] { size })],
            [nameof(AssetService.GetSkeletonParticle)] = Each("stars"),
            [nameof(AssetService.GetParticle)] = Each("EpicCharacterHeroMoment"),
            [nameof(AssetService.GetWorldMap)] = Each(""),
            [nameof(AssetService.GetBottomWorld)] = Each("", "lantern_bottom"),
            [nameof(AssetService.GetMapAnimationPrefab)] = Each("TobrinCollect", "BonusAdButton"),
            [nameof(AssetService.GetVideoAdsCharacters)] = Each("trade_stall"),
            [nameof(AssetService.GetSpecialOffer)] = Each(""),
        };

        // Single throws unless exactly one currency belongs to the business, so a broken link in
        // the data fails the test here.
        IUpgradeableCurrency CardOf(IGeneratorData business) => cards.Single(c => c.staticDataId == business.GetUpgradeableCurrencyId());
    }

    private IEnumerable<string> Backgrounds()
    {
        var stories = (CorvanePlotPointDataProvider)_house.Get<IPlotPointDataProvider>();
        // Goes from the sequences to their frames and keeps the scenery under the background path.
        // The folder is cut off, as the getter is called with the bare name, and repeated
        // backgrounds are asked for once.
        return stories.SequenceIds.SelectMany(id => stories.GetData<IPlotPointFrameData>(stories.FindSequence(id)!.frameIds))
            .Select(static frame => ((PlotPointFrameData)frame!).sceneryPrefab)
            .Where(static path => path.StartsWith(AssetService.PLOT_POINT_BACKGROUND_PATH, StringComparison.Ordinal))
            .Select(static path => Path.GetFileName(path)).Distinct();
    }

    /// <summary>
    /// Turns each name into a call with one argument. Being params over IEnumerable, it takes loose
    /// names as well as a finished sequence.
    /// </summary>
    private static object[][] Each(params IEnumerable<string> names) => [.. names.Select(static name => new object[] { name })];
}
