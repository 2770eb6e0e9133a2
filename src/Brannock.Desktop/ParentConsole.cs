using System.Runtime.InteropServices;

namespace Brannock.Desktop;

/// <summary>On Windows the game has no console of its own. What it is asked to print appears in the terminal that started it.</summary>
internal static partial class ParentConsole
{
    private const int Parent = -1, Output = -11, Error = -12;

    public static void Use()
    {
        if (!OperatingSystem.IsWindows()) return;
        var (output, error) = (GetStdHandle(Output), GetStdHandle(Error));
        if (AttachConsole(Parent) == 0) return;
        // What leads to a file or to another program stays so
        if (GetFileType(output) != 0) SetStdHandle(Output, output);
        if (GetFileType(error) != 0) SetStdHandle(Error, error);
    }

    [LibraryImport("kernel32")]
    private static partial int AttachConsole(int process);

    [LibraryImport("kernel32")]
    private static partial nint GetStdHandle(int which);

    [LibraryImport("kernel32")]
    private static partial void SetStdHandle(int which, nint handle);

    [LibraryImport("kernel32")]
    private static partial int GetFileType(nint handle);
}
