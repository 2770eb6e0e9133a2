using Brannock.Content;

namespace Brannock.Ui;

/// <summary>Puts the figures of neighbours into the interface. What they wear and do is the <see cref="Figure"/>'s own matter.</summary>
public sealed class SkeletonService(IResources resources)
{
    private const string USUAL_SKIN = "standard", ANIMATION = "neutral";

    /// <summary>Null when the template is missing or no figure.</summary>
    public Figure? InstantiateSkeletonGraphicFromPrefab(ObjectTemplate? template, Node parent)
    {
        if (template is null) return null;
        var tree = resources.CreateLayout(template.Layout);
        if (tree.Get<Figure>() is not { } figure) return null;
        parent.AddChild(tree);
        return figure;
    }

    /// <param name="actor">The name with its costume, such as "splash.diver". Who has no such costume wears the usual one.</param>
    public void Dress(Figure figure, string actor)
    {
        var (name, variant) = actor.Split('.') is [var first, var second, ..] ? (first, second) : (actor, USUAL_SKIN);
        if (!figure.SetSkin(variant) && !figure.SetSkin(USUAL_SKIN)) Log.Error($"Couldn't find skeleton skin for the character '{name}'");
        if (!figure.Play(ANIMATION, loop: true)) Log.Error($"Couldn't find skeleton animation for the character '{name}'");
    }
}
