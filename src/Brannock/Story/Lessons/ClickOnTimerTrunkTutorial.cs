namespace Brannock.Story;

/// <summary>Leads from the balloon over the Market's tab to the first free basket.</summary>
public abstract class ClickOnTimerTrunkTutorial : Tutorial;
