using System.Runtime.InteropServices;

namespace Brannock.Desktop;

/// <summary>The runtime learns languages and their customs from ICU. It would end the program on a Linux that has none.</summary>
internal static partial class Icu
{
    /// <summary>Must come before anything that asks for a culture. Without ICU every language has the same customs.</summary>
    public static void DoWithout()
    {
        if (!OperatingSystem.IsLinux() || Load() != 0) return;
        AppContext.SetSwitch("System.Globalization.Invariant", true);
    }

    [LibraryImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
    private static partial int Load();
}
