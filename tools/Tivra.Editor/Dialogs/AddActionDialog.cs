namespace Tivra.Tools.PlotPoint;

/// <summary>Appends one of the project's actions to the current frame.</summary>
public class AddActionDialog : ChoiceDialog<IPlotPointActionDataAsset>
{
    protected override IPlotPointActionDataAsset?[] FindChoices() => m_editor.dataProvider.GetAllAssets<IPlotPointActionDataAsset>();
    protected override string NameOf(IPlotPointActionDataAsset choice) => choice.name;
    protected override void Confirm(IPlotPointActionDataAsset chosen) => m_editor.AddAction(chosen.data!);
}
