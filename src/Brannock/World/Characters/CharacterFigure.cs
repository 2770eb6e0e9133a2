using Brannock.Cards;
using Brannock.Content;
using Brannock.Ui;
using Tivra;

namespace Brannock.World;

/// <summary>Shows whoever a card belongs to in its outfit, as large as there is room for. Who has no figure is a still picture.</summary>
public sealed class CharacterFigure : Component
{
    private float m_largestScale = 1;
    /// <summary>The height into which a figure is scaled, with its hat.</summary>
    private float m_figureHeight = 200;

    [Inject] private SkeletonService m_skeletonService = null!;
    [Inject] private AssetService m_assetService = null!;

    /// <returns>Null for a still picture.</returns>
    public Figure? Show(IUpgradeableCurrency card)
    {
        Node.DestroyChildren();
        var figure = m_skeletonService.InstantiateSkeletonGraphicFromPrefab(card.GetCharacterPlotPointSkeletonPrefab(m_assetService), Node);
        var look = card.obtained ? Look.Normal : Look.Grey;
        if (figure is null)
        {
            var still = Node.AddChild(new Node("Still") { Rect = new LayoutRect().Fill() });
            still.Add(new Picture { Sprite = card.GetCharacterPlotPointImage(m_assetService), KeepAspect = true, Look = look });
        }
        else
        {
            m_skeletonService.Dress(figure, card.GetCharacterPlotPointResource()!);
            figure.Look = look;
        }
        Node.Scale = new(MathF.Min(m_largestScale, m_figureHeight / (figure?.Size ?? Node.Rect!.Size).Y));
        return figure;
    }
}
