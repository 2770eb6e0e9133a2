using Brannock.Ui;

namespace Brannock.Progression;

/// <summary>The Weather Almanac.</summary>
public sealed class TechTreeScreen : UIScreen<IScreenController>, IMenuScreen;
