/*
 * Draws one row as rank and name and holds the reward view attached to it. Rank changes go through
 * ChangePosition, which keeps Position and the label in step. CoolKidsRanking fills the rows with
 * their initial rank and shifts them after the climb.
 */
using System.Globalization;

namespace Brannock.Progression;

/// <summary>A row of the Board: rank and name, and the reward for passing it.</summary>
public sealed class CoolKidsScreenRankingView : Component
{
    private Label m_nameText = null!;

    private string m_name = "";

    public int Position { get; private set; }
    public CoolKidsScreenRewardRankingView? RewardRanking { get; private set; }

    public void SetData(CoolKid coolKid, bool isFinalPosition)
    {
        // Stored before the rank, because ChangePosition builds the label from both.
        m_name = coolKid.Name;
        ChangePosition(isFinalPosition ? coolKid.FinalPosition : coolKid.InitialPosition);
    }

    public void SetRewardRankingBelow(CoolKidsScreenRewardRankingView reward) => RewardRanking = reward;

    public bool HasRewardRanking() => RewardRanking is not null;

    /// <summary>Moves the row up: its number gets smaller.</summary>
    public void IncreaseBrannockFamilyPosition(int amount)
    {
        // An amount below 1 is logged and the rank stays; an amount of 2 turns 21 into 19.
        if (amount < 1) Log.Error($"{amount} can't be minor than 1");
        else ChangePosition(Position - amount);
    }

    public void DecreaseKidsPosition(int amount) => ChangePosition(Position + amount);

    public void ChangePosition(int position)
    {
        Position = position;
        m_nameText.Text = string.Create(CultureInfo.CurrentCulture, $"{Position} - {m_name}");
    }
}
