using Brannock.Ui;

namespace Brannock.Store;

/// <summary>The market: packs, currencies and offers.</summary>
public sealed class UIStoreScreen : UIScreen<IScreenController>, IMenuScreen;
