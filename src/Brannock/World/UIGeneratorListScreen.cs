using Brannock.Ui;

namespace Brannock.World;

/// <summary>All businesses and collectors.</summary>
public sealed class UIGeneratorListScreen : UIScreen<IScreenController>, IMenuScreen;
