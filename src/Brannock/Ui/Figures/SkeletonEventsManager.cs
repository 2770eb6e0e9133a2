/*
 * Keeps one list of spark nodes for all figures; PlayParticle reuses a hidden one or creates it
 * from its template, and StopParticle only hides it, so it stays available.
 */
using Brannock.Content;

namespace Brannock.Ui;

/// <summary>Sparks at figures. One that has been stopped waits for the next of its kind.</summary>
public sealed class SkeletonEventsManager(AssetService assetService, IResources resources)
{
    private readonly List<Node> m_particles = [];

    /// <param name="position">In the parent's space.</param>
    public void PlayParticle(string key, Vector2 position, Node parent)
    {
        m_particles.RemoveAll(static p => !p.IsAlive);
        // Hidden counts through the whole tree, so sparks under an inactive figure can also be
        // taken and moved to another parent.
        var particle = m_particles.FindLast(p => p.Name.Contains(key, StringComparison.Ordinal) && !p.ActiveInTree);
        if (particle is null)
        {
            // Without a template nothing is shown and nothing enters the list.
            if ((ObjectTemplate?)assetService.GetSkeletonParticle(key) is not { } template) return;
            particle = resources.CreateLayout(template.Layout);
            particle.Name = key;
            m_particles.Add(particle);
        }
        particle.SetParent(parent);
        particle.Position = position;
        particle.SetActive(true);
    }

    public void StopParticle(string key, Node parent)
    {
        m_particles.RemoveAll(static p => !p.IsAlive);
        foreach (var particle in m_particles)
            if (particle.Parent == parent && particle.Name.Contains(key, StringComparison.Ordinal)) particle.SetActive(false);
    }
}
