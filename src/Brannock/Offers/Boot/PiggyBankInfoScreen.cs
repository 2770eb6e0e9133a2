using Brannock.Ui;

namespace Brannock.Offers;

/// <summary>Explains the piggy bank; all of it stands in the layout.</summary>
public sealed class PiggyBankInfoScreen : UIScreen<IScreenController>;
