/*
 * Shows the Almanac in three states: open on a page, and after buying each of two pages. TurnPages
 * prepares the currency and the levels, Open selects a page and returns its panel, and two entries
 * then click the upgrade button there.
 */
using Autofac;
using Brannock.App;
using Brannock.Currencies;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>The Almanac in the gallery, with some pages turned and Sunbeams for more.</summary>
public static class TechTreePages
{
    private const string ROOT = "page_richer_puddle_course", FEATHER = "page_longer_feather", KETTLE = "page_richer_kettle_cart";

    public static IReadOnlyList<GamePage> All { get; } =
    [
        new("Almanac", "stage_003", static services => Open(services, KETTLE)) { Prepare = TurnPages },
        new("Almanac page bought", "stage_003", static services => Open(services, FEATHER).UpgradeButton.Click()) { Prepare = TurnPages },
        new("Almanac business bought", "stage_003", static services => Open(services, KETTLE).UpgradeButton.Click())
            { Prepare = TurnPages },
    ];

    private static void TurnPages(ILifetimeScope services)
    {
        services.Resolve<ICurrencyManager>().SetCurrencyAmount(TivraExtensions.ASCENSION_CURRENCY_ID, 120);
        // Upgrades run in this order: five for the root, two for the kettle, one for the feather.
        // Each id must exist, or the call on null throws.
        foreach (var id in (string[])[ROOT, ROOT, ROOT, ROOT, ROOT, KETTLE, KETTLE, FEATHER])
            services.Resolve<INodeManager>().GetNode(id)!.Upgrade();
    }

    private static TechTreeSelectedNode Open(ILifetimeScope services, string id)
    {
        services.OpenTab(MenuButtonTypes.TECH_TREE);
        var almanac = services.Screen<TechTreeScreen>();
        // Selected after the tab is opened, so that this page replaces the one that OnBeforeShow
        // picks.
        almanac.GetNode(id)!.SelectNode();
        return almanac.SelectedNode;
    }
}
