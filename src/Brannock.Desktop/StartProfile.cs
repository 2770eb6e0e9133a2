using System.Runtime;
using Brannock.Engine;

namespace Brannock.Desktop;

/// <summary>Lets the runtime note which code a start needs, and prepare it on another core during the next one.</summary>
internal static class StartProfile
{
    private const string FILE = "start.profile";

    public static void Use(string folder)
    {
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(FILE);
        try
        {
            // It has been read, and the runtime writes a new one: a damaged file can't trouble more than one start
            if (Directory.Exists(folder)) File.Delete(Path.Combine(folder, FILE));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FILE} can't be renewed: {e.Message}");
        }
    }
}
