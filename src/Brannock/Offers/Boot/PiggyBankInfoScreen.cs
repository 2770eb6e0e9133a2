using Brannock.Content;
using Brannock.Ui;

namespace Brannock.Offers;

/// <summary>Explains the piggy bank, also when no goal is left to fill it.</summary>
public sealed class PiggyBankInfoScreen : UIScreen<IScreenController>
{
    private Label m_descriptionText = null!;

    [Inject] private PiggyBankManager m_manager = null!;
    [Inject] private I18NBrannock m_i18N = null!;

    protected override void OnBeforeShow() => m_descriptionText.Text =
        m_i18N.Get(m_manager.CanGetMore ? "screen.piggy_bank_info.description" : "screen.piggy_bank_info.description_last");
}
