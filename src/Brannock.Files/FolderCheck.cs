namespace Brannock.Files;

public enum FolderFault { None, Full, Closed }

/// <summary>Finds out, once something has failed, whether the disk is why.</summary>
public static class FolderCheck
{
    /// <param name="room">Bytes that must be free.</param>
    public static FolderFault Find(string folder, long room)
    {
        try
        {
            if (FindRoom(folder) < room) return FolderFault.Full;
            foreach (var place in Directory.GetDirectories(folder).Append(folder))
                File.Create(Path.Combine(place, "check.new"), 1, FileOptions.DeleteOnClose).Dispose();
            return FolderFault.None;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return FolderFault.Closed;
        }
    }

    private static long FindRoom(string folder)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace;
        }
        catch (ArgumentException)
        {
            // A folder of another computer has no drive on Windows
            return long.MaxValue;
        }
    }
}
