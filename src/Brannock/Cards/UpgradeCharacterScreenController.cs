/*
 * Hands a screen the character that it is opened for.
 */
using Brannock.Ui;
using Tivra;

namespace Brannock.Cards;

public sealed record UpgradeCharacterScreenController(ICharacter Character) : IScreenController;
