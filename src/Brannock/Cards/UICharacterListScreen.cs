using Brannock.Ui;

namespace Brannock.Cards;

/// <summary>The postcards of all neighbours.</summary>
public sealed class UICharacterListScreen : UIScreen<IScreenController>, IMenuScreen;
