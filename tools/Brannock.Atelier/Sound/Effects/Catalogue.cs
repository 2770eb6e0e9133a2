/*
 * Joins the effects of all eight groups into one list, group after group, built once for the whole
 * program.
 */
namespace Brannock.Atelier.Sound.Effects;

internal static class Catalogue
{
    public static IReadOnlyList<Effect> All { get; } =
    [
        .. InterfaceEffects.All(),
        .. ScreenEffects.All(),
        .. TownEffects.All(),
        .. CurrencyEffects.All(),
        .. CardEffects.All(),
        .. GoalEffects.All(),
        .. CloudEffects.All(),
        .. StoreEffects.All(),
    ];
}
