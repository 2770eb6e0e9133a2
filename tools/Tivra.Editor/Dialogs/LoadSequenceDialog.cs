namespace Tivra.Tools.PlotPoint;

/// <summary>Opens a sequence of the project folder, as its file is now.</summary>
public class LoadSequenceDialog : ChoiceDialog<IPlotPointSequenceData>
{
    protected override IPlotPointSequenceData?[] FindChoices()
    {
        m_editor.ReadProject();
        return m_editor.dataProvider.GetAllData<IPlotPointSequenceData>();
    }

    protected override string NameOf(IPlotPointSequenceData choice) => choice.id;
    protected override void Confirm(IPlotPointSequenceData chosen) => m_editor.LoadSequence(chosen, 0);
}
