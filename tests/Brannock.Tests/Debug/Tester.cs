/*
 * Works the debug panel of a running GameHouse through its buttons, by extension methods. Row
 * opens the panel and the right category, Use clicks the button in the row it gets back, and
 * EnterDebugEvent joins these with waits to lead from the present town into a debug event.
 */
using Brannock.Debug;
using Brannock.Engine;
using Brannock.Tests.App;
using Brannock.Tests.LiveEvents;

namespace Brannock.Tests.Debug;

/// <summary>Somebody who uses the debug panel.</summary>
internal static class Tester
{
    public static DebugOptions Options(this GameHouse house) => house.Get<DebugOptions>();

    /// <summary>Opens the panel and the option's category, and returns the option's row.</summary>
    public static Node Row(this GameHouse house, string option)
    {
        if (!house.Get<DebugPanel>().IsVisible) house.Host.Press(DebugPanel.TRIGGER);
        var rows = house.Host.Find("Categories").GetAllInChildren<DebugOptionRow>(withInactive: true);
        var row = rows.Single(r => r.Node.Name == option).Node;
        // Rows of a closed category are found too, but they are inactive; the header is clicked
        // for those alone, so an open category stays as it is.
        if (!row.ActiveSelf) row.Parent!.Need<Button>("Header").Click();
        row.Need<DebugOptionRow>().Refresh();
        return row;
    }

    public static void Use(this GameHouse house, string action) => house.Row(action).Need<Button>("ActionButton").Click();

    /// <summary>Until the town that an option has asked for stands.</summary>
    public static void WaitForNextTown(this GameHouse house)
    {
        // The old scene is remembered first and compared by reference, so this must be called
        // before the switch has happened, or it waits for another.
        var old = house.Game.Loop.Scenes.Current;
        house.RunUntil(() => house.Game.Loop.Scenes.Current != old);
        house.WaitForTown();
    }

    public static void EnterDebugEvent(this GameHouse house)
    {
        house.Options().DebugEvent = true;
        house.Server.Records.Schedule = null;
        house.Use(nameof(DebugOptions.CreateEvent));
        house.WaitForNextTown();
        house.RunUntil(() => house.Balloon() is not null);
        house.Sail();
    }
}
