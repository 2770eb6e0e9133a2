/*
 * Loads the authored data through a PacingGame and checks the rules that look-ups, cards, goals,
 * settings and screens rely on. Most tests fetch records by type with All and compare them with
 * one another; the last one also starts a GameHouse and asks its services for pictures and texts.
 * A failure here points at a data or content file as often as at code, and the messages name the
 * offending id where the plain assertion would not.
 */
using Brannock.App;
using Brannock.Content;
using Brannock.Currencies;
using Brannock.Engine;
using Brannock.Offers;
using Brannock.Store;
using Brannock.Tests.App;
using Brannock.World;
using Newtonsoft.Json;
using Tivra;

namespace Brannock.Tests.World;

/// <summary>What the game's code takes for granted of the data of the main game and the regatta.</summary>
public sealed class AuthoredDataTests
{
    private readonly PacingGame _game = new(deck: 1, "event_001.lantern_regatta");

    /// <summary>
    /// Asks by interface, so records of different classes come back together as long as they share
    /// it.
    /// </summary>
    private T[] All<T>() where T : class, IStaticData => _game.Resolve<IStaticDataManager>().GetAllData<T>();

    /// <summary>Several look-ups match by a part of the id. An event's own money is named after the main game's.</summary>
    [Fact]
    public void No_id_contains_another_of_its_kind()
    {
        // Ids are compared only within their own row, so a tag may well contain the id of a
        // currency.
        IStaticData[][] kinds =
        [
            All<ICurrencyData>(), All<ITagData>(), All<ICharacterData>(), All<IGeneratorData>(), All<IBaseCollectorEntityData>(), All<IStageData>(), All<IGoalData>(),
            All<IRewardData>(), All<INodeData>(), All<IBoostData>(), All<ITradeData>(),
        ];
        // With ids such as card_1 and card_10, a look-up by part could return the wrong one; that
        // pair would be listed here. Ids that begin with event_ may contain another, but must
        // still not be contained in one that does not begin so.
        Assert.Empty(from ids in kinds
                     from longer in ids
                     from id in ids
                     where longer.id != id.id && !longer.id.StartsWith("event_", StringComparison.Ordinal) && longer.id.Contains(id.id, StringComparison.Ordinal)
                     select $"{longer.id} contains {id.id}");
    }

    [Fact]
    public void A_card_costs_its_own_copies_and_Buttons_and_has_an_amount_for_every_level() => Assert.All(All<IUpgradeableCurrencyData>(), static card =>
    {
        // The order is part of the rule: first the card's own copies, then the soft currency, and
        // nothing else.
        Assert.All(card.upgradeLevelDatas, level => Assert.Equal([card.id, TivraExtensions.SOFT_CURRENCY_ID], level.upgradeRequirements.Select(static r => r.requirementId)));
        // The amounts include the one before any upgrade, so a card with four upgrades needs five.
        Assert.All(card.modifierDatas, modifier => Assert.Equal(card.upgradeLevelDatas.Length + 1, modifier.amounts.Length));
    });

    /// <summary>The card comes with the first purchase, and the business must not jump with it.</summary>
    [Fact]
    public void A_business_has_a_card_that_begins_at_one_and_opens_its_automation() => Assert.All(All<IStageData>(), stage =>
    {
        // Goes from the place in a stage to its generator data and from there to the card. A
        // broken link on the way throws and fails the test too.
        foreach (var place in _game.Resolve<IStaticDataManager>().GetDataForIds<IGeneratorEntityData>(stage.generatorEntityIds))
        {
            var card = _game.currencies.GetCurrency<IUpgradeableCurrency>(
                Array.Find(All<IGeneratorData>(), d => d.id == place.generatorDataId)!.GetUpgradeableCurrencyId()!)!;
            // The amount at level 0 is a factor of 1, which leaves the business as it was when the
            // card arrives.
            Assert.Equal(1, card.modifierDataCollection.modifierDatas[0].amounts[0]);
            var balance = Array.Find(All<IGeneratorBalanceData>(), b => b.id == place.balanceDataId)!;
            // Single demands exactly one requirement, and it must name the business's own card.
            Assert.Equal(card.staticDataId, Assert.Single(balance.upgradeableCurrencyAutomationRequirements).upgradeableCurrencyId);
            // A set drops duplicates, so five ids leave one entry only if buying, units,
            // automation, payout and the stage's start use the same currency.
            Assert.Single(new HashSet<string> { balance.buyCurrencyId, balance.generatorUnitCurrencyId, balance.automateCurrencyId, balance.payoutCurrencyId, stage.startCurrencyId });
        }
    });

    /// <summary>What a goal shows and what it pays are drawn apart.</summary>
    [Fact]
    public void A_goal_pays_what_it_shows()
    {
        // Building the dictionary throws on a duplicate reward id, and the look-up below throws
        // when a goal names a reward that does not exist.
        var rewards = All<IRewardData>().ToDictionary(static r => r.id);
        // Only currency rewards have a range to draw from. One from 5 to 10 could show 6 and pay
        // 9; one from 5 to 5 cannot.
        Assert.All(All<IGoalData>(), goal => Assert.True(rewards[goal.rewardId] is not CurrencyRewardData reward || reward.min == reward.max, goal.id));
    }

    [Fact]
    public void A_page_of_the_Almanac_has_a_price_for_every_level() => Assert.All(All<INodeData>(), static page => Assert.Equal(page.bonus.Length, page.cost.Length));

    [Fact]
    public void The_remote_settings_name_what_exists()
    {
        // The file is flat: even numbers and switches are read as strings.
        var settings = JsonConvert.DeserializeObject<Dictionary<string, string>>(File.ReadAllText(ContentFiles.Need("settings/RemoteSettings.json")))!;
        var rewards = All<IRewardData>().Select(static r => r.id).ToHashSet();
        // The and binds before the or: a hoverboard_ key must also end in _id to be checked, while
        // a first_time_ key is checked whatever its ending.
        Assert.All(settings.Where(static s => s.Key.StartsWith("hoverboard_", StringComparison.Ordinal) && s.Key.EndsWith("_id", StringComparison.Ordinal)
            || s.Key.StartsWith("first_time_", StringComparison.Ordinal)), s => Assert.Contains(s.Value, rewards));
        // The starter event must have a data folder of its own name under the first content root.
        Assert.True(Directory.Exists(Path.Combine(ContentFiles.Roots[0], "data", settings["starter_event_content_id"])));
    }

    [Fact]
    public void Everything_has_its_picture_and_its_text()
    {
        using var house = new GameHouse().Start();
        // Problems surface in two ways: Picture and Text gather what is absent in a list, while
        // look-ups whose result is dropped are called for the errors they may log in the house.
        var (pictures, texts, resources) = (house.Get<AssetService>(), house.Get<I18NBrannock>(), house.Get<IResources>());
        var missing = new List<string>();

        foreach (var currency in All<ICurrencyData>())
        {
            pictures.GetCurrencySprite(currency);
            Picture(pictures.GetFrameRarity(currency.rarityId), $"the frame of {currency.rarityId}");
            texts.GetCurrencyName(currency);
            if (currency is not CorvaneUpgradeableCurrencyData card) continue;
            // Gatherers have their lore instead
            if (!card.id.StartsWith("collector_", StringComparison.Ordinal)) texts.GetCurrencyDescription(card);
            Picture(pictures.GetAssetAtPath<Sprite>($"Sprites/CurrencyIcons/{card.resource}.png"), $"the icon of {card.id}");
            // Cards of the rarity rarity_generator are not asked for a figure.
            if (card.rarityId != "rarity_generator") Picture(pictures.GetUnlockedAvatar(card.resource), $"the figure of {card.id}");
        }
        // The cast throws if a generator is of another class. The sprite is looked up under the
        // resource name with _0 added.
        foreach (var business in All<IGeneratorData>().Cast<CorvaneGeneratorData>()) Picture(resources.FindSprite($"{business.resource}_0"), business.id);
        foreach (var stage in All<IStageData>().Cast<CorvaneStageData>())
        {
            Text($"stage.{stage.id}.name");
            // A stage without a memento needs its name only, neither jar, harbour nor description.
            if (stage.mementoResorce == "") continue;
            Picture(pictures.GetMementoSprite(stage.mementoResorce), $"the jar of {stage.id}");
            Picture(pictures.GetInGameLoadingBackground(stage.id), $"the harbour in {stage.id}");
            Text($"screen.mementos.{stage.id}.title", $"stage.{stage.id}.description");
        }
        foreach (var basket in All<IRewardData>().OfType<CorvaneGachaRewardData>())
        {
            pictures.GetGachaIcon(basket.resource);
            pictures.GetGachaBgIcon(basket.resource);
            pictures.GetRewardIcon(basket.resource);
            Text($"gacha.{basket.resource}.name");
        }
        foreach (var drawn in All<IRewardData>().OfType<CorvaneRandomTagCurrencyDynamicRewardData>())
        {
            pictures.GetIcon(drawn.resource);
            // The key is the icon's name without its prefix: icon_goal_x asks for reward.x.
            Text("reward." + drawn.resource.Replace("icon_goal_", "", StringComparison.Ordinal));
        }
        foreach (var collector in All<ICollectorData>())
            Text($"currency.collector.{collector.id}.name", $"currency.collector.{collector.GetUpgradeableCurrencyId()}.description");
        foreach (var category in All<IModifierCategoryData>())
        {
            Picture(pictures.GetIcon(category.id), category.id);
            Text($"modifier.{category.id}.name");
        }
        // Rarities are tags too, but their names stand under a key of their own.
        foreach (var tag in All<ITagData>()) Text(tag is IRarityData ? $"rarity.{tag.id}.name" : $"tag.{tag.id}.name");
        // Texts belong to the class of a goal and not to its id, so many goals of one class are
        // asked for once.
        foreach (var goal in All<IGoalData>().Select(static g => g.GetType().Name).Distinct()) Text($"goal.{goal}.title", $"goal.{goal}.description", $"goal.{goal}.hud");
        // Pages go by class name without Data: CurrencyRewardNodeData becomes CurrencyRewardNode,
        // which needs texts but no icon of its own.
        foreach (var page in All<INodeData>().Select(static n => n.GetType().Name.Replace("Data", "", StringComparison.Ordinal)).Distinct())
        {
            if (page != "CurrencyRewardNode") Picture(pictures.GetAssetAtPath<Sprite>($"Sprites/UI/TechTree/NodeIcons/{page.ToLowerInvariant()}_icon.png"), page);
            Text($"node.{page}.title", $"node.{page}.description");
        }

        foreach (var offer in All<ISpecialOfferData>())
        {
            pictures.GetSpecialOfferIcon(offer.buttonResource, offer.associatedCharacterId);
            Text($"screen.special_offer.{offer.id}.title", $"screen.special_offer.{offer.id}.description");
        }

        // The list comes first, so that a failure shows the whole of it and not just the first
        // gap.
        Assert.Empty(missing);
        Assert.Empty(house.Errors);

        void Picture(object? picture, string of)
        {
            if (picture is null) missing.Add($"no picture: {of}");
        }

        // Each absent key gets its own entry, even when several are asked for in one call.
        void Text(params string[] keys) => missing.AddRange(keys.Where(key => !texts.Has(key)).Select(static key => $"no text: {key}"));
    }
}
