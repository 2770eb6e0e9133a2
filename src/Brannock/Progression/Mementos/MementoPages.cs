using Autofac;
using Brannock.App;
using Brannock.Ui;
using Tivra;

namespace Brannock.Progression;

/// <summary>The jars in the gallery. The large pantry shows how further chapters would fill more pages and rooms.</summary>
public static class MementoPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        new("Pantry", "stage_004", static services => services.Screen<UIMementoScreen>().Show()),
        new("Large pantry", "stage_004", ShowLargePantry),
        new("Jar", Show: static services =>
            services.Screen<MementosRewardScreen>().Show(new(services.Resolve<IContent>().latestStage.stageData, null))),
    ];

    private static void ShowLargePantry(ILifetimeScope services)
    {
        var pantry = (UIMementoScreen)services.Resolve<ScreenFactory>().Instantiate("gallery/LargePantry");
        pantry.Init();
        pantry.Show();
    }
}
