namespace Brannock.Ui;

/// <summary>The bar of tabs below the town.</summary>
public interface IHomeMenu
{
    /// <summary>Of its bar, which rises over an open page.</summary>
    short Order { get; }
    Node ButtonsContainer { get; }
    bool IsStoreUnlocked { get; }

    /// <summary>Null, with a warning, when the bar has no such tab.</summary>
    MenuButtonData? GetMenuButtonsStructByType(MenuButtonTypes type);

    /// <summary>Opens the tab's screen; of the tab that is open already it leads home.</summary>
    void SetButtonSelected(MenuButtonTypes type);

    void SetButtonDeselected(MenuButtonTypes type);

    /// <summary>Goes back to the town, as Back does with no screen open.</summary>
    void SelectHome();
}
