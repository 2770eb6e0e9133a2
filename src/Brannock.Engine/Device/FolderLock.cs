namespace Brannock.Engine;

/// <summary>Two games on one folder would save over each other. The system frees it when the program ends, however it ends.</summary>
public sealed class FolderLock : IDisposable
{
    /// <summary>A game that is just ending still writes.</summary>
    private static readonly TimeSpan s_patience = TimeSpan.FromSeconds(3), s_pause = TimeSpan.FromMilliseconds(100);

    /// <summary>A sharing violation on Windows, a held lock on Linux and on macOS.</summary>
    private static readonly int[] s_taken = [unchecked((int)0x80070020), 11, 35];

    private readonly FileStream _file;

    private FolderLock(FileStream file) => _file = file;

    /// <exception cref="FolderTakenException">Another program has it.</exception>
    /// <exception cref="FolderClosedException">Nothing can be kept there.</exception>
    public static FolderLock Take(string folder)
    {
        for (var waited = TimeSpan.Zero; ; waited += s_pause)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return new(new(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
            }
            catch (IOException e) when (s_taken.Contains(e.HResult))
            {
                if (waited >= s_patience) throw new FolderTakenException(folder);
                Thread.Sleep(s_pause);
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                throw new FolderClosedException(folder, e);
            }
        }
    }

    public void Dispose() => _file.Dispose();
}

public sealed class FolderTakenException(string folder) : IOException($"""
    Brannock is already running with this folder:
    {folder}
    Please go on in its window, or close that first.
    """);

public sealed class FolderClosedException(string folder, Exception cause) : IOException($"""
    The game can't keep anything in its folder:
    {folder}
    {cause.Message}
    """, cause);
