/*
 * Lists the gallery page for lessons, whose preparation ends the quiet start and adds 100 soft
 * currency, so that the harbour lesson can fall due.
 */
using Autofac;
using Brannock.App;
using Tivra;

namespace Brannock.Lessons;

/// <summary>This feature's pages of the gallery.</summary>
public static class LessonsPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        new("Lesson", "stage_003") { Prepare = MakeHarbourLessonDue },
    ];

    private static void MakeHarbourLessonDue(ILifetimeScope services)
    {
        services.Resolve<StartOverrides>().IsQuiet = false;
        services.Resolve<ICurrencyManager>().AddCurrencyAmount(TivraExtensions.SOFT_CURRENCY_ID, 100);
    }
}
