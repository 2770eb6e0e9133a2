/*
 * Offers the saved sequences by id and hands the chosen id to the editor; with none saved, the
 * confirm button is switched off.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>Deletes a saved sequence.</summary>
public class DeleteSequenceDialog : ChoiceDialog<IPlotPointSequenceDataAsset>
{
    public const string NO_OPTIONS = "No Saved Sequences to Delete";

    protected override void HandleOpened()
    {
        base.HandleOpened();
        m_confirmButton.Interactable = _choices.Length > 0;
        // Only a text to show: _choices stays empty, so no sequence can be chosen.
        if (_choices.Length == 0) m_dropdown.Offer([NO_OPTIONS]);
    }

    protected override IPlotPointSequenceDataAsset?[] FindChoices() => m_editor.dataProvider.GetAllAssets<IPlotPointSequenceDataAsset>();
    protected override string NameOf(IPlotPointSequenceDataAsset choice) => choice.id;
    protected override void Confirm(IPlotPointSequenceDataAsset chosen) => m_editor.DeleteSequence(chosen.id);
}
