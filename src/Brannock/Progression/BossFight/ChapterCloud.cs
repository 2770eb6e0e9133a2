namespace Brannock.Progression;

/// <summary>The cloud of a chapter, or both where there are twins. Each hangs in a node with the name of its stage.</summary>
public sealed class ChapterCloud : Component
{
    private const float CHEERING_UP = 4;

    private List<Node> m_clouds = null!;
    private Figure[] m_figures = [];

    /// <summary>How far it has cheered up, from 0 to 1. It gets there by and by.</summary>
    public float Cheer { get; set; }

    /// <summary>A stage without a cloud of its own borrows the first one.</summary>
    public void Show(string stageId)
    {
        var shown = m_clouds.Find(c => c.Name == stageId) ?? m_clouds[0];
        foreach (var cloud in m_clouds) cloud.SetActive(cloud == shown);
        m_figures = [.. shown.GetAllInChildren<Figure>()];
    }

    public void Play(string clip, string? then = null)
    {
        foreach (var figure in m_figures) figure.Play(clip, then: then);
    }

    protected override void Update()
    {
        foreach (var figure in m_figures) figure.Cheer = float.Lerp(figure.Cheer, Cheer, MathF.Min(1, Time.Delta * CHEERING_UP));
    }
}
