namespace Brannock.Files;

/// <summary>Finds out, once something has failed, whether the disk is why.</summary>
public static class FolderCheck
{
    /// <param name="room">Bytes that must be free.</param>
    public static bool IsFull(string folder, long room)
    {
        try
        {
            return new DriveInfo(folder).AvailableFreeSpace < room;
        }
        catch (Exception e) when (e is ArgumentException or IOException or UnauthorizedAccessException)
        {
            // A folder of another computer has no drive on Windows, and a closed one may not tell
            return false;
        }
    }

    /// <summary>
    /// The first folder in which nothing can be written, or file that this user may not read; null when there is none. What another
    /// program only holds doesn't count, nor what was set aside.
    /// </summary>
    public static string? FindClosed(string folder)
    {
        try
        {
            File.Create(Path.Combine(folder, "check.new"), 1, FileOptions.DeleteOnClose).Dispose();
            return Array.Find(Directory.GetFiles(folder), static file => !SafeFile.IsAside(file) && IsClosed(file))
                ?? Directory.GetDirectories(folder).Where(static inner => !SafeFile.IsAside(inner)).Select(FindClosed)
                    .FirstOrDefault(static closed => closed is not null);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return folder;
        }
    }

    private static bool IsClosed(string file)
    {
        try
        {
            SafeFile.Open(file).Dispose();
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e is UnauthorizedAccessException;
        }
    }
}
