namespace Brannock.Story;

/// <summary>The tickling of a chapter's cloud and what follows, as the story starts them.</summary>
public interface IBossFight
{
    void BeginBossFight();
    void BeginAscension();
    void AdvanceStage();
}
