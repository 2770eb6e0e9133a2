/*
 * Lists the gallery pages for a story and a lesson; the lesson's Prepare clears IsQuiet, which
 * otherwise holds back owed scenes.
 */
using Autofac;
using Brannock.App;

namespace Brannock.Story;

/// <summary>This feature's pages of the gallery.</summary>
public static class StoryPages
{
    public static IReadOnlyList<GamePage> All { get; } =
    [
        GamePage.Of(new("Story", StoryPage.Build)),
        new("Lesson", "stage_001") { Prepare = static services => services.Resolve<StartOverrides>().IsQuiet = false },
    ];
}
