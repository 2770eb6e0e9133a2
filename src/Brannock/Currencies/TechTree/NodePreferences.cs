namespace Brannock.Currencies;

/// <summary>The Almanac's debug switches among the device's preferences; 1 is on.</summary>
public static class NodePreferences
{
    /// <summary>Any page can be bought, whatever it needs or costs.</summary>
    public const string IGNORE_NODE_REQUIREMENTS_KEY = "ignore_node_requirements";
    /// <summary>Buying a page also buys all levels of the pages above it.</summary>
    public const string PURCHASE_NODE_REQUIREMENTS_KEY = "purchase_node_requirements";
    /// <summary>No screen follows a purchase.</summary>
    public const string SKIP_NODE_FEEDBACK_KEY = "skip_node_feedback";
}
