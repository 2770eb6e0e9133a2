using Autofac;
using Brannock.App;
using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>The Good Neighbour Board in the gallery: as the story shows it, and with a climb past a basket.</summary>
public static class CoolKidsPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        new("Board", Show: static services => Show(services, rank: 23, climbs: false)),
        new("Board climb", Show: static services => Show(services, rank: 21, climbs: true)),
    ];

    private static void Show(ILifetimeScope services, int rank, bool climbs)
    {
        services.Resolve<IPrefsManager>().Set(CoolKidsListManager.COOL_KIDS_LIST_POSITION_KEY, rank);
        services.Screen<CoolKidsScreen>().Show(services.Resolve<CoolKidsScreenController.Factory>().Create(climbs, climbs, !climbs));
    }
}
