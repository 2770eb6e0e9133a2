/*
 * Numbers the sign-in platforms from 1, so a default zero matches none.
 */
namespace Skelmir.Models.Enums;

public enum SocialMediaPlatform
{
    FACEBOOK = 1,
    APPLE_SIGN_IN = 2,
    APPLE_GAME_CENTER = 3,
    GOOGLE_PLAY_GAMES = 4,
}
