/*
 * Copies the selected actor's layer and offset into the controls, when the dialog opens and when
 * an actor is selected, and on confirming writes them to the actor's data and reloads the
 * sequence.
 */
namespace Tivra.Tools.PlotPoint;

/// <summary>Sets the layer of the selected actor, and its offset inside that layer.</summary>
public class EditLayerDialog : BasicDialog
{
    private DropDown m_layerDropdown = null!;
    private Slider m_offsetSlider = null!;

    protected override void Awake()
    {
        base.Awake();
        // The list index is cast to and from PlotPointLayer, so its values must run 0, 1, 2 and on
        // without gaps.
        m_layerDropdown.Offer(Enum.GetNames<PlotPointLayer>());
        m_offsetSlider.Changed += HandleSliderValueChanged;
        m_editor.onActorSelected += HandleActorSelected;
    }

    protected override void HandleOpened()
    {
        if (m_editor.selectedActor is { } actor) HandleActorSelected(actor);
    }

    protected override void HandleConfirmClick()
    {
        if (m_editor.selectedActor?.data is not PlotPointBaseActorData data) return;
        // The cast cuts off the fraction, as the caption does: 2.7 is stored as 2.
        data.SetLayerValues((PlotPointLayer)m_layerDropdown.Value, (int)m_offsetSlider.Value);
        m_editor.ReloadSequence();
        CloseDialog();
    }

    protected virtual void HandleSliderValueChanged(float value) => m_offsetSlider.SetCaption($"{(int)value}");

    protected virtual void HandleActorSelected(PlotPointBaseActor actor)
    {
        var data = (PlotPointBaseActorData)actor.data!;
        m_layerDropdown.Value = (int)data.layer;
        m_offsetSlider.Value = data.layerOffset;
        HandleSliderValueChanged(m_offsetSlider.Value);
    }
}
