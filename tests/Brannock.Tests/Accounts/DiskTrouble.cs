using System.Globalization;
using Brannock.Tests.App;
using Tivra;

namespace Brannock.Tests.Accounts;

/// <summary>The writes of a wipe that the disk refuses. Killed then, the game leaves what a kill before those writes would.</summary>
[Flags]
public enum DiskTrouble { None = 0, Records = 1, Preferences = 2, SettingAside = 4 }

internal static class DiskTroubleExtensions
{
    public static void Cause(this GameHouse house, DiskTrouble trouble)
    {
        house.ExpectError("could not be saved", "could not be written", "is still in the way");
        house.Get<ISerializer>().FinishWriting();
        house.Preferences.Save();
        if (trouble.HasFlag(DiskTrouble.Records))
            Directory.CreateDirectory(Path.Combine(house.SaveFolder, $"{SaveFolder.JOURNAL}.json.new"));
        if (trouble.HasFlag(DiskTrouble.Preferences))
            Directory.CreateDirectory(Path.Combine(house.DataFolder, "device", "preferences.json.new"));
        if (trouble.HasFlag(DiskTrouble.SettingAside)) house.TakeNamesOfSavesAside(seconds: 10);
    }

    /// <summary>A save is set aside under the time of its frame: a file stands in the place of each of the next ones.</summary>
    public static void TakeNamesOfSavesAside(this GameHouse house, int seconds)
    {
        var step = TimeSpan.FromSeconds(house.Host.Step);
        for (var time = house.Time.GetUtcNow(); time < house.Time.GetUtcNow().AddSeconds(seconds); time += step)
        {
            var name = $"_gamesave-{time.ToString("yyyyMMdd-HHmmssfff", CultureInfo.InvariantCulture)}";
            File.WriteAllText(Path.Combine(house.DataFolder, name), "");
        }
    }

    /// <summary>Kills the game; when it is opened again the disk is well.</summary>
    public static void KillAndMendDisk(this GameHouse house)
    {
        house.Kill();
        foreach (var obstacle in Directory.GetFiles(house.DataFolder, "_gamesave-*")) File.Delete(obstacle);
    }
}
