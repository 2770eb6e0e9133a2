/*
 * Numbers the access policies from 1, so a default zero matches neither.
 */
namespace Skelmir.Models.Enums;

public enum GuildAccessPolicy
{
    PRIVATE = 1,
    PUBLIC = 2,
}
