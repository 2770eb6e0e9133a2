using Brannock.Ui;
using Tivra;

namespace Brannock.World;

public sealed record UpgradeCharacterScreenController(ICharacter Character) : IScreenController
{
    /// <summary>For the character who owns the card. The instantiator takes this one: give it the card alone.</summary>
    public UpgradeCharacterScreenController(IUpgradeableCurrency card, ILoaderService loaderService)
        : this(loaderService.FindCharacter(card.staticDataId)
            ?? throw new ArgumentException($"Nobody owns {card.staticDataId}", nameof(card)))
    { }
}
