using System.Globalization;

namespace Brannock.Progression;

/// <summary>A row of the Board: rank and name, and the reward for passing it.</summary>
public sealed class CoolKidsScreenRankingView : Component
{
    private Label m_nameText = null!;

    private CoolKid m_coolKid = null!;

    public int Position { get; private set; }
    public CoolKidsScreenRewardRankingView? RewardRanking { get; set; }

    public void SetData(CoolKid coolKid, bool isFinalPosition)
    {
        m_coolKid = coolKid;
        Position = isFinalPosition ? coolKid.FinalPosition : coolKid.InitialPosition;
        m_nameText.Text = string.Create(CultureInfo.CurrentCulture, $"{Position} - {coolKid.Name}");
    }

    /// <summary>Shows the rank after the climb.</summary>
    public void ShowFinalPosition() => SetData(m_coolKid, isFinalPosition: true);
}
