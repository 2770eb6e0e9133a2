using Skelmir.Models.Requests;

namespace Skelmir.SDK;

public static class PlayerHelper
{
    /// <summary>Sends the nickname as typed. Returns false, sends nothing and calls nobody back when the filter bans it.</summary>
    public static bool UpdateNickname(
        this SkelmirSDK sdk, string nickname, Action<UpdateNickname.Response>? onSuccess, Action<SkelmirError>? onFailure)
    {
        if (sdk.LanguageFilterController.IsWordBanned(nickname))
            return false;
        sdk.Player.UpdateNickname(nickname, onSuccess, onFailure);
        return true;
    }
}
