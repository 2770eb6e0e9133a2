using Tivra;

namespace Brannock.App;

/// <summary>What a goal of the game's own kinds says of itself, wherever goals are shown or reported.</summary>
public interface IBrannockGoalData : IGoalData
{
    /// <summary>Where its picture lies, without the ending; null for the picture of any card.</summary>
    string? PicturePath { get; }

    /// <summary>What it is about, for the reports; null when its kind says all.</summary>
    string? ReportedParameter { get; }

    /// <summary>True when its amount is seconds, which pass while the game is closed.</summary>
    bool CountsTimeAway { get; }

    /// <summary>Fills its texts, which lie under the name of its class.</summary>
    string[] GetTextValues(I18N i18N);
}
