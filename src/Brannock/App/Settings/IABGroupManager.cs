namespace Brannock.App;

/// <summary>The group that decides which variant of the content a player gets.</summary>
public interface IABGroupManager
{
    string GetABGroup();
    string GetABGroupToDisplay(bool showDefault);
    /// <summary>Empty for the group "default", else an underscore and the group.</summary>
    string GetABGroupFileSuffix();
}
