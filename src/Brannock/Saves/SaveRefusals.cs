using Autofac;
using Brannock.App;
using Brannock.Content;
using Brannock.Ui;
using Newtonsoft.Json;
using Skelmir.Models.Enums;
using Skelmir.Models.Requests;
using Skelmir.SDK;

namespace Brannock.Saves;

/// <summary>Lets the player choose between this device's save and the one that another device has made since.</summary>
public interface IDeviceMigration
{
    void Ask(ConnectMediaDuplicatedSocialIdError refusal);
}

/// <summary>Tells the player why the backend did not take a save. Nothing is lost: the changes stay pending.</summary>
public sealed class SaveRefusals(Loop loop, Lazy<PackageRenewal> packageRenewal, Lazy<LoadingScreen> loadingScreen)
{
    private const string OPERATION = "[PlayerPersistenceManager].[OnSyncSaveProgressFailed]";
    private static readonly string[] s_outdated =
        [nameof(ErrorCode.IS_LOCAL_PERCISTENCE_OUTDATED), nameof(ErrorCode.INVALID_LOCAL_DEVICE_CACHE)];

    /// <summary>Another device or the support desk has saved since.</summary>
    public static bool IsOutdated(SkelmirError error) =>
        s_outdated.Contains(error.Message) || error.Message == nameof(ErrorCode.OUTDATED_DEVICE)
        || Decode(error.Message) is { ErrorCode: ErrorCode.OUTDATED_DEVICE };

    public void Show(SkelmirError error)
    {
        if (s_outdated.Contains(error.Message)) loop.Post(() => AskToReload("screen.changed_by_csr"));
        // The next start logs in as a new one, and the town of this device goes with them
        else if (error.Message == nameof(ErrorCode.PLAYER_NOT_EXISTS)) loop.Post(() => AskToReload("screen.player_gone"));
        else if (Read(error) is not { ErrorCode: ErrorCode.OUTDATED_DEVICE } refusal)
            Log.Error($"{OPERATION} Error  OnSyncSaveProgress : {error.Summary}.");
        else AskWhichStays(refusal);
    }

    /// <summary>In the next frame, so that a game that ends opens no screen. The first save of the next town comes here again.</summary>
    public void AskWhichStays(ConnectMediaDuplicatedSocialIdError other) =>
        loop.Post(() => loop.Services.ResolveOptional<IDeviceMigration>()?.Ask(other));

    private void AskToReload(string key)
    {
        // Whoever starts over or chooses between two towns sees to a refusal without us
        if (loop.Services.ResolveOptional<SaveGameListener>() is not { IsSending: true }) return;
        if (loop.Services.ResolveOptional<ScreenManager>() is not { } screens || screens.IsShown<GenericScreen>()) return;
        screens.Ask(new(ReloadGame, null, $"{key}.title", $"{key}.description"));
    }

    private void ReloadGame()
    {
        packageRenewal.Value.Request();
        loadingScreen.Value.ShowScreenAndLoadScene(LoadingScreenStates.Initial, SceneNames.LOADING);
    }

    private static ConnectMediaDuplicatedSocialIdError? Read(SkelmirError error)
    {
        Log.Error($"{OPERATION}: error.Message: {error.Summary}");
        return Decode(error.Message);
    }

    /// <summary>The record of the other save inside a refusal; null when there is none.</summary>
    public static ConnectMediaDuplicatedSocialIdError? Decode(string? refusal)
    {
        try
        {
            return JsonConvert.DeserializeObject<ConnectMediaDuplicatedSocialIdError>(refusal ?? "");
        }
        catch (JsonException e)
        {
            Log.Warning($"Unable to generate JSON for ConnectMediaDuplicatedSocialIdError. {e.Message}");
            return null;
        }
    }
}
