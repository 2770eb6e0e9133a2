/*
 * Shows one sprite at its native size. Set stores the data after the base class has placed the
 * node, then Show looks the sprite up if its name differs from the one on display.
 */
namespace Tivra.PlotPoint;

public class PlotPointImageActor : PlotPointBaseActor
{
    protected PlotPointImageActorData? _data;
    protected Picture m_image = null!;

    [Inject] protected IResources _resources = null!;

    public override IPlotPointActorData? data => _data;

    public override void Set(IPlotPointActorData newData)
    {
        base.Set(newData);
        _data = (PlotPointImageActorData)newData;
        // Names the node after the last part of the path: "a/b/cat" gives "cat". Without a slash
        // LastIndexOf gives -1, so the slice starts at 0.
        SetName(_data.sprite.Length > 0 ? _data.sprite[(_data.sprite.LastIndexOf('/') + 1)..] : "Unset");
        Show(_data);
    }

    protected virtual void Show(PlotPointImageActorData imageData)
    {
        // With no sprite loaded the right side is null, which differs from an empty string, so an
        // image without a sprite still gets its picture disabled.
        if (imageData.sprite == m_image.Sprite?.Name)
        {
            return;
        }
        m_image.Sprite = imageData.sprite.Length > 0 ? _resources.FindSprite(imageData.sprite) : null;
        m_image.Enabled = m_image.Sprite is not null;
        m_image.SetNativeSize();
    }

    public override bool ShouldReuse(IPlotPointActorData newData) =>
        newData is PlotPointImageActorData image && (image.sprite.Length == 0 || string.IsNullOrEmpty(_data?.sprite) || image.sprite == _data.sprite);

    public override Vector2 GetDimensions() => m_image.Node.Rect!.Size * Vector2.Abs(Node.Scale);
}
