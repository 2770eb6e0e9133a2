using Brannock.App;
using Brannock.Engine;

namespace Brannock.Desktop;

/// <summary>The game in real time for as long as asked, on machines without a display.</summary>
internal static class WindowlessRun
{
    /// <summary>The consent, and the download of new art.</summary>
    private static readonly string[] s_questions = ["AcceptButton", "ConfirmButton"];

    /// <summary>False when the town was never reached.</summary>
    public static bool Play(Loop loop, float seconds)
    {
        using var host = new HeadlessHost(loop);
        foreach (var now in host.PlayInRealTime())
        {
            if (now >= seconds || host.State.QuitRequested) break;
            if (loop.Scenes.CurrentName != SceneNames.GAME && s_questions.Select(loop.Scenes.FindActive).FirstOrDefault(static n => n is not null) is { } yes)
                host.Tap(yes);
        }
        return loop.Scenes.CurrentName == SceneNames.GAME;
    }
}
