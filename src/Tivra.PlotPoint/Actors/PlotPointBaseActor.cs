/*
 * Does the work common to the actors: place, layer, node name and the writing of labels.
 * Subclasses call base.Set first, which wakes the node and applies position, angle, scale and
 * layer, and then store the data and show their own content. Clear puts the node to sleep but
 * keeps the data, which the pool and ShouldReuse read afterwards.
 */
using System.Globalization;

namespace Tivra.PlotPoint;

public delegate void BaseActorDataSetHandler(PlotPointBaseActorData data);

/// <summary>Touches the screen only where something differs from what is shown.</summary>
public abstract class PlotPointBaseActor : Component, IPlotPointActor, IReuseablePlotPointActor
{
    public const int NAME_MAX_LENGTH = 32;

    protected PlotPointLayerResolver m_layerResolver = null!;

    public event BaseActorDataSetHandler? onBaseActorDataSet;

    public abstract IPlotPointActorData? data { get; }

    public abstract bool ShouldReuse(IPlotPointActorData newData);

    public virtual void Set(IPlotPointActorData newData)
    {
        var baseData = (PlotPointBaseActorData)newData;
        Node.SetActive(true);
        // A fresh resolver holds Background and 0, so data with just those values passes by here;
        // the resolver's own Awake has the order worked out for that case.
        if (m_layerResolver.layer != baseData.layer || m_layerResolver.layerOffset != baseData.layerOffset)
        {
            m_layerResolver.Set(baseData.layer, baseData.layerOffset);
        }
        // The engine compares before it moves anything
        Node.Position = new(baseData.position.X, baseData.position.Y);
        Node.Angle = baseData.rotation.Z;
        Node.Scale = new(baseData.scale.X, baseData.scale.Y);
        // Subclasses store the new data after this call, so a handler that reads the data property
        // still gets the previous record; the argument is the new one.
        onBaseActorDataSet?.Invoke(baseData);
    }

    public virtual void Clear()
    {
        Node.SetActive(false);
        SetReleasedName();
    }

    protected virtual void SetName(string value)
    {
        // A text of 40 characters keeps its first 32, less trailing blanks, and gets three dots;
        // one of exactly 32 stays whole.
        var shortened = value.Length > NAME_MAX_LENGTH ? $"{value[..NAME_MAX_LENGTH].TrimEnd()}..." : value;
        Node.Name = $"{GetType().Name} ({shortened})";
    }

    protected virtual void SetReleasedName() => SetName("RELEASED");

    public virtual Vector2 GetPosition() => Node.WorldPosition;

    public virtual Vector2 GetDimensions() => Vector2.Zero;

    /// <summary>
    /// The sign is written apart from the number: Midground with 3 reads "Midground + 3",
    /// Foreground with -2 reads "Foreground - 2".
    /// </summary>
    public virtual string GetLayerText() => m_layerResolver.layerOffset switch
    {
        > 0 and var above => string.Create(CultureInfo.InvariantCulture, $"{m_layerResolver.layer} + {above}"),
        < 0 and var below => string.Create(CultureInfo.InvariantCulture, $"{m_layerResolver.layer} - {-below}"),
        _ => $"{m_layerResolver.layer}",
    };

    /// <summary>A text in its font, colour and place.</summary>
    protected static void Write(Label label, PlotPointWritingActorData writing)
    {
        label.Text = writing.fontStyle switch
        {
            PlotPointFontStyle.Bold => $"<b>{writing.text}",
            PlotPointFontStyle.Italic => $"<i>{writing.text}",
            PlotPointFontStyle.BoldAndItalic => $"<b><i>{writing.text}",
            _ => writing.text,
        };
        // An empty font leaves the label's present style, even one from earlier data. Text and
        // bubble actors therefore accept reuse only for an equal font.
        if (writing.font.Length > 0 && label.Style != writing.font)
        {
            label.Style = writing.font;
        }
        label.Color = writing.fontColor;
        // MiddleRight is 5: 5 % 3 gives column 2 and 5 / 3 gives row 1. Both casts rely on
        // TextAlign and TextPlace counting in the same order as the anchor.
        label.Align = (TextAlign)((int)writing.alignment % 3);
        label.Place = (TextPlace)((int)writing.alignment / 3);
    }
}
