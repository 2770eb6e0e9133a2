namespace Brannock.Story;

/// <summary>The stories' debug switches among the device's preferences; each is on while its key exists.</summary>
public static class StoryPreferences
{
    /// <summary>Actors also show costumes and expressions that are not approved.</summary>
    public const string SHOWS_ALL_ART_KEY = "plot_points_live_simulation";
    /// <summary>Every scene plays as if its Skip button were tapped at once.</summary>
    public const string SKIP_KEY = "skip_plot_points";
}
