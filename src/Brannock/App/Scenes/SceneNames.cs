namespace Brannock.App;

/// <summary>The scenes, in the order of a start.</summary>
public static class SceneNames
{
    public const string SPLASH = "Splash", LOADING = "Loading", TIVRA_INIT = "TivraInit", GAME = "Game";
}
